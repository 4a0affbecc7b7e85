namespace Orlend.Sdk.DebugMenu;

using System.Globalization;
using Corvel.DevTools;

/// <summary>What the menus share: how they open, the lines that show their entries, and what happens when one is used.</summary>
public abstract class DebugSceneBehaviour : Component, IDeveloperView
{
    internal static readonly Color ErrorColor = new(1, .4f, .4f);

    readonly List<SceneObject> _displayed = [];
    readonly List<Task> _pendingTasks = [];

    [Setting] SceneObject _page = null!;
    [Setting] SceneObject _buttonTemplate = null!;
    [Setting] SceneObject _labelTemplate = null!;

    int _fingers;
    double _lockedUntilTime;

    public bool IsMenuOpen => _page.ActiveSelf;

    public event Action? OnOpen;

    public event Action? OnClose;

    protected DebugMenuItem CurrentMenu { get; set; } = null!;

    /// <summary>What the first line that can be used does.</summary>
    protected Action? FirstHit { get; set; }

    protected abstract Key OpeningKey { get; }

    /// <summary>So many fingers do what the key does.</summary>
    protected abstract int OpeningTouches { get; }

    /// <returns>The first page, as it is now.</returns>
    protected abstract DebugMenuItem RefreshRoot();

    /// <summary>For what must not be covered: until then the menu does not open.</summary>
    /// <param name="time">As <see cref="Time.RealNow"/> counts it.</param>
    public void SetLockedUntil(double time) => _lockedUntilTime = time;

    public void ResetLockTime() => _lockedUntilTime = 0;

    public void ToggleMenu()
    {
        if (IsMenuOpen) CloseCurrentMenu();
        else OpenMenu();
    }

    public virtual void OpenMenu()
    {
        if (IsMenuOpen || Time.RealNow < _lockedUntilTime) return;
        _page.SetActive(true);
        ShowMenu(RefreshRoot());
        OnOpen?.Invoke();
    }

    /// <summary>Goes up a menu; from the top one, back into the game.</summary>
    public void CloseCurrentMenu()
    {
        if (CurrentMenu.Parent is { } parent) ShowMenu(parent);
        else CloseMenuCompletely();
    }

    public virtual void CloseMenuCompletely()
    {
        if (!IsMenuOpen) return;
        _page.SetActive(false);
        OnClose?.Invoke();
    }

    public virtual void ShowMenu(DebugMenuItem menu)
    {
        CurrentMenu = menu;
        Show(menu.MenuItems);
    }

    /// <summary>Shows the same lines as they are now.</summary>
    protected virtual void RefreshCurrentMenu() => ShowMenu(CurrentMenu);

    protected override void OnStart()
    {
        foreach (var template in (SceneObject[])[_buttonTemplate, _labelTemplate, _page]) template.SetActive(false);
    }

    protected override void OnUpdate()
    {
        if (Input.WentDown(OpeningKey) || HaveFingersLeft()) ToggleMenu();
        if (IsMenuOpen && _pendingTasks.RemoveAll(task => task.IsCompleted) > 0) RefreshCurrentMenu();
    }

    /// <summary>Fingers never land together, so they are counted until the last one has gone: a gesture acts once, and four are not three.</summary>
    bool HaveFingersLeft()
    {
        var most = _fingers;
        _fingers = Input.Touches.Count == 0 ? 0 : System.Math.Max(_fingers, Input.Touches.Count);
        return _fingers == 0 && most == OpeningTouches;
    }

    // --- The lines of a page ---

    /// <summary>An entry that cannot be shown leaves the others alone, and says why.</summary>
    protected void Show(IEnumerable<DebugMenuItem> items)
    {
        DeleteMenuItems();
        foreach (var item in items)
        {
            try
            {
                if (item.MenuItems.Count > 0) AddButton($">> {item.Title}", "", () => ShowMenu(item));
                else if (item.Entry is { Error.Length: > 0 } broken) AddError(item, broken.Error);
                else if (item.Entry is { } entry) Show(item, entry);
            }
            catch (Exception exception)
            {
                AddError(item, exception.Message);
            }
        }
    }

    protected virtual void Show(DebugMenuItem item, DebugMenuEntry entry)
    {
        if (entry.Method.GetParameters().Length > 0) return;
        if (entry.IsLabel) AddLabels(item, entry);
        else AddButton(item.Title, entry.DebugEntryColorRgb, () => Run(entry, []));
    }

    protected bool IsEmpty => _displayed.Count == 0;

    protected SceneObject AddLine(SceneObject template)
    {
        var line = template.Copy(template.Parent);
        line.SetActive(true);
        _displayed.Add(line);
        return line;
    }

    protected void AddButton(string title, string color, Action action)
    {
        var line = AddLine(_buttonTemplate);
        line.InChildren<Text>()!.Value = title;
        var button = line.Get<Button>()!;
        SetButtonColor(button, color);
        button.Clicked.Add(action);
        FirstHit ??= action;
    }

    protected Text AddLabel(string words)
    {
        var text = AddLine(_labelTemplate).InChildren<Text>()!;
        text.Value = words;
        return text;
    }

    protected void AddError(DebugMenuItem item, string error) => AddLabel($"{item.Title}: {error}").Color = ErrorColor;

    protected static void SetButtonColor(Button button, string color)
    {
        if (Color.TryParse(color, out var parsed) && button.Get<Image>() is { } image) image.Color = parsed;
    }

    void DeleteMenuItems()
    {
        foreach (var line in _displayed) line.Destroy();
        _displayed.Clear();
        FirstHit = null;
    }

    void AddLabels(DebugMenuItem item, DebugMenuEntry entry)
    {
        if (entry.Method.ReturnType == typeof(void))
            throw new InvalidOperationException($"DebugMenuLabel may not be applied on method {entry.Method.DeclaringType!.FullName}.{entry.Method.Name} since it is void");
        var result = entry.Invoke();
        var values = result as IEnumerable<string> ?? [Convert.ToString(result, CultureInfo.InvariantCulture) ?? ""];
        var lines = values.ToList();
        foreach (var (index, value) in lines.Index())
            AddLabel(lines.Count == 1 ? $"{item.Title}: {value}" : $"{item.Title}[{index}]: {value}");
    }

    // --- What an entry does ---

    protected void Run(DebugMenuEntry entry, object?[] arguments)
    {
        if (!TryInvoke(entry, arguments, out var result)) return;
        (result as Task)?.Forget();
        switch (entry.PostInteractionBehavior)
        {
            case PostDebugInteractionBehavior.UpdateMenu:
                RefreshCurrentMenu();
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

    /// <summary>What an entry cannot do now it says, in the menu and in the log.</summary>
    protected bool TryInvoke(DebugMenuEntry entry, object?[] arguments, out object? result)
    {
        result = null;
        try
        {
            result = entry.Invoke(arguments);
            if (result is Task { IsFaulted: true } refused) refused.GetAwaiter().GetResult();
            return true;
        }
        catch (Exception exception)
        {
            Log.Warning($"{entry.Path} cannot be done: {exception.Message}");
            ShowRefusal(exception.Message);
            return false;
        }
    }

    protected abstract void ShowRefusal(string reason);
}
