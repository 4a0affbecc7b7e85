/*
 * Shows the full debug menu and carries out what is picked in it. RefreshRoot gathers the entries
 * anew, arranges them by the chosen profile and rebuilds the shortcuts; ShowMenu displays one page
 * of the result. Typing in the search bar replaces that page with hits from the whole tree. Show
 * picks a plain line, a slider or a form for an entry, and the values from these go to Run or, for
 * labels, to TryInvoke.
 */
namespace Orlend.Sdk.DebugMenu;

using System.Collections;
using System.Globalization;

/// <summary>The menu of development builds: F2 opens it over everything, and a search finds each entry.</summary>
public sealed class DebugMenuPopup : DebugSceneBehaviour
{
    const int MaxParameters = 4, SearchBarMinInputLength = 2;

    /// <summary>
    /// Keyed by title, so positions outlast the items, which each refresh makes anew. Menus with
    /// the same title share one.
    /// </summary>
    readonly Dictionary<string, float> _menuScrollPositions = [];
    readonly List<SceneObject> _quickAccessButtons = [];

    [Setting] Text _header = null!;
    [Setting] SceneObject _backButton = null!;
    [Setting] InputField _searchBar = null!;
    [Setting] ScrollView _scrollRect = null!;
    [Setting] SceneObject _inputTemplate = null!;
    [Setting] SceneObject _sliderTemplate = null!;
    [Setting] SceneObject _nothingFound = null!;
    [Setting] Dropdown _profilesDropDown = null!;
    [Setting] SceneObject _quickAccessBar = null!;
    [Setting] SceneObject _quickAccessTemplate = null!;
    [Setting] Button _quickAccessBarToggleButton = null!;

    bool _quickAccessBarActive = true;
    string _profile = DebugMenuProfile.DefaultName;

    protected override Key OpeningKey => Key.F2;

    protected override int OpeningTouches => 3;

    static DebugMenuManager Manager => DebugMenuManager.Instance;

    public override void OpenMenu()
    {
        if (IsMenuOpen) return;
        base.OpenMenu();
        // Asked again because the menu may still be closed after the base call, and then the
        // search bar must not take the focus.
        if (IsMenuOpen) _searchBar.Focus();
    }

    public override void CloseMenuCompletely()
    {
        Input.Focus = null;
        base.CloseMenuCompletely();
    }

    public override void ShowMenu(DebugMenuItem menu)
    {
        base.ShowMenu(menu);
        // Set silently, as a change to empty text would make OnSearchBarValueChanged show the root
        // in place of this menu.
        _searchBar.SetSilently("");
        _header.Value = menu.Parent is null ? "VERSION: " + AppInfo.Version : menu.Title;
        _nothingFound.SetActive(IsEmpty);
        _scrollRect.NormalizedPosition = new(0, _menuScrollPositions.GetValueOrDefault(menu.Title, 1));
    }

    /// <summary>Arranges the menu for another kind of work.</summary>
    public void ApplyProfile(DebugMenuProfile profile)
    {
        _profile = profile.ProfileName;
        ShowMenu(RefreshRoot());
    }

    protected override void OnStart()
    {
        base.OnStart();
        foreach (var template in (SceneObject[])[_inputTemplate, _sliderTemplate, _quickAccessTemplate]) template.SetActive(false);
        _backButton.Get<Button>()!.Clicked.Add(CloseCurrentMenu);
        _searchBar.Changed += OnSearchBarValueChanged;
        _searchBar.Submitted += _ => FirstHit?.Invoke();
        _scrollRect.Changed += position => _menuScrollPositions[CurrentMenu.Title] = position.Y;
        _profilesDropDown.Changed += index => ApplyProfile(Manager.DebugMenuProfiles[index]);
        _quickAccessBarToggleButton.Clicked.Add(() => _quickAccessBar.SetActive(_quickAccessBarActive = !_quickAccessBarActive));
    }

    protected override DebugMenuItem RefreshRoot()
    {
        // Comes first, since it replaces the root and the profiles read below. If the chosen
        // profile is gone, the default one stands in, which RefreshItems always adds; _profile
        // keeps the name, so the choice returns with its provider.
        Manager.RefreshItems();
        var profiles = Manager.DebugMenuProfiles;
        // A profile goes with whoever offered it.
        var profile = profiles.FirstOrDefault(profile => profile.ProfileName == _profile) ?? profiles.First(profile => profile.ProfileName == DebugMenuProfile.DefaultName);
        // Named menus get negative priorities, the others their places from 0. Orders 10 and 20
        // become 10 - 20 - 1 = -11 and 20 - 20 - 1 = -1, so both go ahead.
        Manager.Root.SortMenuItemsWithProfile(profile.ProfileDebugItemOrders);
        _profilesDropDown.Owner.SetActive(profiles.Count > 1);
        _profilesDropDown.Options = [.. profiles.Select(profile => profile.ProfileName)];
        // Silently, because a change leads to ApplyProfile and from there back here.
        _profilesDropDown.SetSilently(profiles.ToList().IndexOf(profile));
        InitializeQuickAccessBar(profile);
        return Manager.Root;
    }

    protected override void RefreshCurrentMenu()
    {
        // While a search is on, it is run again, so a refresh keeps the hits on show.
        if (_searchBar.Value.Length < SearchBarMinInputLength) base.RefreshCurrentMenu();
        else OnSearchBarValueChanged(_searchBar.Value);
    }

    protected override void ShowRefusal(string reason) => _header.Value = reason;

    void InitializeQuickAccessBar(DebugMenuProfile profile)
    {
        // The old buttons hold items of the previous root, so they go before new ones are made.
        foreach (var button in _quickAccessButtons) button.Destroy();
        _quickAccessButtons.Clear();
        _quickAccessBarToggleButton.Owner.SetActive(profile.QuickAccessItems.Count > 0);
        _quickAccessBar.SetActive(_quickAccessBarActive && profile.QuickAccessItems.Count > 0);
        foreach (var (shortcut, item) in profile.QuickAccessItems)
        {
            var place = _quickAccessTemplate.Copy(_quickAccessTemplate.Parent);
            place.SetActive(true);
            place.InChildren<Text>()!.Value = shortcut.Abbreviation;
            var button = place.Get<Button>()!;
            SetButtonColor(button, shortcut.ButtonColorRgb);
            button.Clicked.Add(() =>
            {
                // A menu is opened, and an entry is run only if it takes no parameters. For labels
                // and entries that need values, a click does nothing.
                if (item.MenuItems.Count > 0) ShowMenu(item);
                else if (item.Entry is { IsLabel: false } entry && entry.Method.GetParameters().Length == 0) Run(entry, []);
            });
            _quickAccessButtons.Add(place);
        }
    }

    void OnSearchBarValueChanged(string text)
    {
        // Clearing the bar leads to the root, a single character leaves the page as it is, and two
        // or more search. Skip(1) leaves out the root itself.
        if (text.Length == 0) ShowMenu(Manager.Root);
        if (text.Length < SearchBarMinInputLength) return;
        Show(Manager.Root.All.Skip(1).Where(item => item.Title.Contains(text, StringComparison.CurrentCultureIgnoreCase)));
        _nothingFound.SetActive(IsEmpty);
    }

    // --- Entries that ask for something ---

    protected override void Show(DebugMenuItem item, DebugMenuEntry entry)
    {
        var parameters = entry.Method.GetParameters();
        var content = entry.ContentProviderInfo?.GetContent();
        // Without parameters an entry stays a plain line, whatever content it has. The cast in the
        // last branch holds because CustomContentProviderInfo accepts only methods that return a
        // dictionary or slider parameters.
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
        // Fills in the text even if setting the value raised no change. Dragging only rewrites
        // this text; the entry runs when the drag ends.
        Write(reach.DefaultValue);
        slider.DragEnded += value => Run(entry, [value]);
        FirstHit ??= () => Run(entry, [slider.Value]);

        void Write(float value) => text.Value = $"{item.Title}: {value:0.##}";
    }

    void AddForm(DebugMenuItem item, DebugMenuEntry entry, IDictionary? content)
    {
        var form = AddLine(_inputTemplate).Get<DebugMenuInput>()!;
        form.Title = item.Title;
        form.ValidationProviderInfo = entry.InputValidationProviderInfo;
        // Content goes to each parameter whose type fits all of its keys. With int keys, a method
        // that takes an int and a string gets choices for the first and a text field for the
        // second.
        foreach (var parameter in entry.Method.GetParameters())
            form.AddInput(parameter, content is not null && content.Keys.Cast<object>().All(parameter.ParameterType.IsInstanceOfType) ? content : null);
        SetButtonColor(form.ActionButton, entry.DebugEntryColorRgb);
        // Subscribed before the validation below, or a label's first result would reach nobody.
        form.OnInputValidated += arguments =>
        {
            if (!entry.IsLabel) Run(entry, arguments);
            else if (TryInvoke(entry, arguments, out var result)) form.Title = $"{item.Title}: {Convert.ToString(result, CultureInfo.InvariantCulture)}";
        };
        // It shows at once what the first values give.
        if (entry.IsLabel) form.ValidateInputFields();
        else FirstHit ??= form.ValidateInputFields;
    }
}
