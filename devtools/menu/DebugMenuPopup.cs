namespace Orlend.Sdk.DebugMenu;

using System.Collections;

/// <summary>The menu of development builds: F2 opens it over everything, and a search finds each entry.</summary>
public sealed class DebugMenuPopup : DebugSceneBehaviour
{
    const int MaxParameters = 4, SearchBarMinInputLength = 2;

    readonly Dictionary<string, float> _menuScrollPositions = [];

    [Setting] Text _header = null!;
    [Setting] SceneObject _backButton = null!;
    [Setting] InputField _searchBar = null!;
    [Setting] ScrollView _scrollRect = null!;
    [Setting] SceneObject _inputTemplate = null!;
    [Setting] SceneObject _sliderTemplate = null!;
    [Setting] SceneObject _nothingFound = null!;

    protected override Key OpeningKey => Key.F2;

    protected override int OpeningTouches => 3;

    static DebugMenuManager Manager => DebugMenuManager.Instance;

    public override void OpenMenu()
    {
        if (IsMenuOpen) return;
        Manager.RefreshItems();
        ShowPage();
        _searchBar.SetSilently("");
        ShowMenu(Manager.Root);
        _searchBar.Focus();
    }

    public override void CloseMenuCompletely()
    {
        Input.Focus = null;
        base.CloseMenuCompletely();
    }

    public override void ShowMenu(DebugMenuItem menu)
    {
        base.ShowMenu(menu);
        _header.Value = menu.Parent is null ? AppInfo.Version : menu.Title;
        _nothingFound.SetActive(IsEmpty);
        _scrollRect.NormalizedPosition = new(0, _menuScrollPositions.GetValueOrDefault(menu.Title, 1));
    }

    protected override void OnStart()
    {
        base.OnStart();
        _inputTemplate.SetActive(false);
        _sliderTemplate.SetActive(false);
        _backButton.Get<Button>()!.Clicked.Add(CloseCurrentMenu);
        _searchBar.Changed += Search;
        _searchBar.Submitted += _ => FirstHit?.Invoke();
        _scrollRect.Changed += position => _menuScrollPositions[CurrentMenu.Title] = position.Y;
    }

    protected override void ShowRefusal(string reason) => _header.Value = reason;

    void Search(string text)
    {
        if (text.Length == 0) ShowMenu(Manager.Root);
        if (text.Length < SearchBarMinInputLength) return;
        Show(Manager.Root.All.Skip(1).Where(item => item.Title.Contains(text, StringComparison.CurrentCultureIgnoreCase)));
        _nothingFound.SetActive(IsEmpty);
    }

    // --- Entries that ask for something ---

    protected override void Show(DebugMenuItem item, DebugMenuEntry entry)
    {
        var parameters = entry.Method.GetParameters();
        var content = entry.Content?.Invoke();
        if (parameters.Length == 0) base.Show(item, entry);
        else if (content is DebugMenuSliderParameters reach) AddSlider(item, entry, reach);
        else if (parameters.Length > MaxParameters) AddError(item, $"{entry.Method.Name} in {entry.Method.DeclaringType!.Name} has unsupported signature!");
        else AddForm(item, entry, (IDictionary?)content);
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
        form.Validation = entry.Validation;
        foreach (var parameter in entry.Method.GetParameters())
            form.AddInput(parameter, content is not null && content.Keys.Cast<object>().All(parameter.ParameterType.IsInstanceOfType) ? content : null);
        Paint(form.ActionButton, entry.DebugEntryColorRgb);
        form.Validated += arguments => Run(entry, arguments);
    }
}
