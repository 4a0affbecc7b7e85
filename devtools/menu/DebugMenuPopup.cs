namespace Orlend.Sdk.DebugMenu;

using System.Collections;
using System.Globalization;
using System.Reflection;
using Corvel.DevTools;

/// <summary>The menu of development builds: F2 opens it over everything, and a search finds each entry.</summary>
public sealed class DebugMenuPopup : Component, IDeveloperView
{
    const int MaxParameters = 4, SearchBarMinInputLength = 2, TouchesThatOpen = 3;

    internal static readonly Color ErrorColor = new(1, .4f, .4f);

    readonly List<SceneObject> _displayed = [];
    readonly List<Task> _pendingTasks = [];
    readonly Dictionary<string, float> _menuScrollPositions = [];

    [Setting] SceneObject _page = null!;
    [Setting] Text _header = null!;
    [Setting] SceneObject _backButton = null!;
    [Setting] InputField _searchBar = null!;
    [Setting] ScrollView _scrollRect = null!;
    [Setting] SceneObject _buttonTemplate = null!;
    [Setting] SceneObject _labelTemplate = null!;
    [Setting] SceneObject _inputTemplate = null!;
    [Setting] SceneObject _sliderTemplate = null!;
    [Setting] SceneObject _nothingFound = null!;

    DebugMenuItem _currentMenu = null!;
    Action? _firstHit;
    bool _debugKeyDown;

    public bool IsMenuOpen => _page.ActiveSelf;

    static DebugMenuManager Manager => DebugMenuManager.Instance;

    public void OpenMenu()
    {
        if (IsMenuOpen) return;
        Manager.RefreshItems();
        _page.SetActive(true);
        _searchBar.SetSilently("");
        ShowMenu(Manager.Root);
        _searchBar.Focus();
    }

    /// <summary>Goes up a menu; from the top one, back into the game.</summary>
    public void CloseCurrentMenu()
    {
        if (_currentMenu.Parent is { } parent) ShowMenu(parent);
        else CloseMenuCompletely();
    }

    public void CloseMenuCompletely()
    {
        Input.Focus = null;
        _page.SetActive(false);
    }

    public void ShowMenu(DebugMenuItem menu)
    {
        _currentMenu = menu;
        _header.Value = menu.Parent is null ? AppInfo.Version : menu.Title;
        Show(menu.MenuItems);
        _scrollRect.NormalizedPosition = new(0, _menuScrollPositions.GetValueOrDefault(menu.Title, 1));
    }

    protected override void OnStart()
    {
        foreach (var template in (SceneObject[])[_buttonTemplate, _labelTemplate, _inputTemplate, _sliderTemplate, _page]) template.SetActive(false);
        _backButton.Get<Button>()!.Clicked.Add(CloseCurrentMenu);
        _searchBar.Changed += Search;
        _searchBar.Submitted += _ => _firstHit?.Invoke();
        _scrollRect.Changed += position => _menuScrollPositions[_currentMenu.Title] = position.Y;
    }

    /// <summary>A gesture acts once, however long it lasts.</summary>
    protected override void OnUpdate()
    {
        var isGesture = Input.WentDown(Key.F2) || Input.Touches.Count == TouchesThatOpen;
        if (isGesture && !_debugKeyDown)
        {
            if (IsMenuOpen) CloseCurrentMenu();
            else OpenMenu();
        }
        _debugKeyDown = isGesture;
        if (IsMenuOpen && _pendingTasks.RemoveAll(task => task.IsCompleted) > 0) ShowMenu(_currentMenu);
    }

    void Search(string text)
    {
        if (text.Length == 0) ShowMenu(Manager.Root);
        if (text.Length < SearchBarMinInputLength) return;
        Show(Manager.Root.All.Skip(1).Where(item => item.Title.Contains(text, StringComparison.CurrentCultureIgnoreCase)));
    }

    // --- The lines of a page ---

    void Show(IEnumerable<DebugMenuItem> items)
    {
        foreach (var line in _displayed) line.Destroy();
        _displayed.Clear();
        _firstHit = null;
        foreach (var item in items)
        {
            try
            {
                Show(item);
            }
            catch (Exception exception)
            {
                AddError(item, exception.Message);
            }
        }
        _nothingFound.SetActive(_displayed.Count == 0);
    }

    void Show(DebugMenuItem item)
    {
        if (item.MenuItems.Count > 0)
        {
            AddButton($">> {item.Title}", "", () => ShowMenu(item));
            return;
        }
        if (item.Entry is not { } entry) return;
        var parameters = entry.Method.GetParameters();
        var content = entry.Content?.Invoke();
        if (entry.Error.Length > 0) AddError(item, entry.Error);
        else if (entry.IsLabel) AddLabels(item, entry);
        else if (parameters.Length == 0) AddButton(item.Title, entry.DebugEntryColorRgb, () => Run(entry, []));
        else if (content is DebugMenuSliderParameters reach) AddSlider(item, entry, reach);
        else if (parameters.Length > MaxParameters) AddError(item, $"{entry.Method.Name} in {entry.Method.DeclaringType!.Name} has unsupported signature!");
        else AddForm(item, entry, (IDictionary?)content);
    }

    SceneObject AddLine(SceneObject template)
    {
        var line = template.Copy(template.Parent);
        line.SetActive(true);
        _displayed.Add(line);
        return line;
    }

    void AddButton(string title, string color, Action action)
    {
        var line = AddLine(_buttonTemplate);
        line.InChildren<Text>()!.Value = title;
        var button = line.Get<Button>()!;
        Paint(button, color);
        button.Clicked.Add(action);
        _firstHit ??= action;
    }

    void AddError(DebugMenuItem item, string error)
    {
        var text = AddLine(_labelTemplate).InChildren<Text>()!;
        (text.Value, text.Color) = ($"{item.Title}: {error}", ErrorColor);
    }

    void AddLabels(DebugMenuItem item, DebugMenuEntry entry)
    {
        if (entry.Method.ReturnType == typeof(void))
            throw new InvalidOperationException($"DebugMenuLabel may not be applied on method {entry.Method.DeclaringType!.FullName}.{entry.Method.Name} since it is void");
        var result = entry.Method.Invoke(entry.Instance, BindingFlags.DoNotWrapExceptions, null, null, null);
        var values = result as IEnumerable<string> ?? [Convert.ToString(result, CultureInfo.InvariantCulture) ?? ""];
        var lines = values.ToList();
        foreach (var (index, value) in lines.Index())
            AddLine(_labelTemplate).InChildren<Text>()!.Value = lines.Count == 1 ? $"{item.Title}: {value}" : $"{item.Title}[{index}]: {value}";
    }

    void AddSlider(DebugMenuItem item, DebugMenuEntry entry, DebugMenuSliderParameters reach)
    {
        var line = AddLine(_sliderTemplate);
        var (text, slider) = (line.InChildren<Text>()!, line.InChildren<Slider>()!);
        (slider.Min, slider.Max, slider.Whole) = (reach.MinValue, reach.MaxValue, reach.UseWholeNumbers);
        slider.Changed += Write;
        slider.Value = reach.DefaultValue;
        Write(reach.DefaultValue);
        slider.DragEnded += value => Run(entry, [value]);

        void Write(float value) => text.Value = $"{item.Title}: {value:0.##}";
    }

    void AddForm(DebugMenuItem item, DebugMenuEntry entry, IDictionary? content)
    {
        var form = AddLine(_inputTemplate).Get<DebugMenuInput>()!;
        form.Title = item.Title;
        foreach (var parameter in entry.Method.GetParameters())
            form.AddInput(parameter, content is not null && content.Keys.Cast<object>().All(parameter.ParameterType.IsInstanceOfType) ? content : null);
        Paint(form.ActionButton, entry.DebugEntryColorRgb);
        form.Validated += arguments => Run(entry, arguments);
    }

    static void Paint(Button button, string color)
    {
        if (Color.TryParse(color, out var parsed) && button.Get<Image>() is { } image) image.Color = parsed;
    }

    // --- What an entry does ---

    /// <summary>What an entry cannot do now it says, in the menu and in the log.</summary>
    void Run(DebugMenuEntry entry, object?[] arguments)
    {
        object? result;
        try
        {
            result = entry.Method.Invoke(entry.Instance, BindingFlags.DoNotWrapExceptions, null, arguments, null);
        }
        catch (Exception exception)
        {
            Log.Warning($"{entry.Path} cannot be done: {exception.Message}");
            _header.Value = exception.Message;
            return;
        }
        (result as Task)?.Forget();
        switch (entry.PostInteractionBehavior)
        {
            case PostDebugInteractionBehavior.UpdateMenu:
                ShowMenu(_currentMenu);
                if (result is Task { IsCompleted: false } running) _pendingTasks.Add(running);
                break;
            case PostDebugInteractionBehavior.CloseCurrentMenu:
                CloseCurrentMenu();
                break;
            case PostDebugInteractionBehavior.CloseMenuCompletely:
                CloseMenuCompletely();
                break;
        }
    }
}
