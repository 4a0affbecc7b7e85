/*
 * Tests the developer menu from its tree of entries up to the popups that show it. The first tests
 * sort bare DebugMenuItem trees; later ones bind the small classes at the end of this class as
 * providers and read the texts and buttons that result, and two run a whole installed game. Tests
 * without a game create a World first and then call Begin, which starts the tools in it. Input is
 * simulated through Pointers, and steps of the loop let the menus react.
 */
namespace Corvel.Client.Tests.DevTools;

using Orlend.Sdk.DebugMenu;

public sealed class DebugMenuTests
{
    [Fact]
    public void MenusStandWhereTheFirstOfTheirEntriesWould()
    {
        var root = new DebugMenuItem("");
        // A menu takes the lowest order found below it: Player holds 5 and 1 and becomes 1, so it
        // comes before Battle with 4, although Give alone would come after.
        foreach (var (order, path) in new[] { (5, "Player/Give"), (4, "Battle/Win"), (1, "Player/Level/Up") })
        {
            Action nothing = static () => { };
            root.Add(DebugMenuEntry.Of(order, path, nothing), path);
        }
        root.SortMenus();
        // Skip(1) leaves out the root, which comes first in All; each menu is followed by what is
        // in it.
        Assert.Equal(["Player 1", "Level 1", "Up 1", "Give 5", "Battle 4", "Win 4"], root.All.Skip(1).Select(item => $"{item.Title} {item.Priority}"));
    }

    [Fact]
    public void AProfileBringsItsMenusForwardAndLeavesTheOthersInTheirOrder()
    {
        var root = new DebugMenuItem("");
        Action nothing = static () => { };
        foreach (var title in new[] { "A", "B", "C" }) root.Add(DebugMenuEntry.Of(0, title + "/x", nothing), title + "/x");
        // The menus of the profile get numbers below zero in the order of their ranks: A with 0
        // becomes -2, C with 1 becomes -1. B is not in the profile and follows with 1.
        root.SortMenuItemsWithProfile(new Dictionary<string, int> { ["C"] = 1, ["A"] = 0 });
        Assert.Equal(["A -2", "C -1", "B 1"], root.MenuItems.Select(item => $"{item.Title} {item.Priority}"));
    }

    [Fact]
    public void WhoeverWorksOnSomethingHasItAtHandInTheMenu()
    {
        using var world = new World();
        using var log = new LogCapture();
        Begin();
        var (bench, broken, menu) = (new Bench(), new BrokenProvider(), World.Find<DebugMenuPopup>()!);
        var opened = new List<string>();
        menu.OnOpen += () => opened.Add("open");
        menu.OnClose += () => opened.Add("close");
        var manager = DebugMenuManager.Instance;
        // Takes away the entries of the tools themselves, so that the root holds just what is
        // bound below.
        manager.UnbindProvider(typeof(DeveloperTools));
        manager.BindProvider(bench, new ObjectDebugMenuItemProvider(bench));
        // Its GetEntries throws. The menu must show that as an entry with the message and still
        // list what the bench offers.
        manager.BindProvider(bench, broken);
        manager.BindQuickAccessItemProvider(bench, new DebugMenuQuickAccessItemProvider(bench));
        manager.BindProfileProvider(bench, new DebugMenuProfileProvider(bench));

        // While the lock lasts, OpenMenu does nothing and raises no OnOpen either: the list at the
        // end holds a single "open".
        menu.SetLockedUntil(Time.RealNow + 1000);
        menu.OpenMenu();
        Assert.False(menu.IsMenuOpen);
        menu.ResetLockTime();
        menu.OpenMenu();
        Assert.Equal(["BrokenProvider", "Nails", "Saw"], manager.Root.MenuItems.Select(item => item.Title));
        Assert.Equal(["Default", "Sawing"], manager.DebugMenuProfiles.Select(profile => profile.ProfileName));
        Assert.Contains(menu.Owner.AllInChildren<Text>(), text => text.Value == "BrokenProvider: out of glue" && text.Color == DebugMenuPopup.ErrorColor);

        // Index 1 is "Sawing", as "Default" comes first. Teeth belongs to that profile, so its
        // menu Saw moves to the front, and the others keep their order.
        menu.ApplyProfile(manager.DebugMenuProfiles[1]);
        Assert.Equal(["Saw", "BrokenProvider", "Nails"], manager.Root.MenuItems.Select(item => item.Title));
        // "S" is the shortcut from GetShortcuts; it leads to the Saw menu, whose label shows what
        // Count returns.
        menu.Owner.AllInChildren<Button>().First(button => button.Owner.InChildren<Text>()?.Value == "S").Click();
        Loop.Step(.1f);
        Assert.Contains(menu.Owner.AllInChildren<Text>(), text => text.Value == "Teeth: 42");
        // A list is no map of choices.
        Assert.Contains(menu.Owner.AllInChildren<Text>(), text => text.Value.StartsWith("Sort: Creating a CustomContentProviderInfo with data source", StringComparison.Ordinal));
        menu.CloseMenuCompletely();
        Assert.Equal(["open", "close"], opened);
    }

    [Fact]
    public void TheMenuShowsEveryEntryAndRunsTheFirstHitOfASearch()
    {
        using var game = new InstalledGame();
        game.Start();
        DeveloperTools.Start([]);
        game.Enter();
        var menu = World.Find<DebugMenuPopup>()!;
        menu.OpenMenu();
        var entries = DebugMenuManager.Instance.Root.All.Where(item => item.Entry is not null).ToList();
        // No two entries may share a path.
        Assert.Equal(entries.Count, entries.Select(item => item.Entry!.Path).Distinct().Count());
        // Every menu with something in it is shown once, and a text in the error colour would mean
        // that an entry could not be built.
        foreach (var item in DebugMenuManager.Instance.Root.All.Where(item => item.MenuItems.Count > 0).ToList())
        {
            menu.ShowMenu(item);
            game.Play(.1);
            Assert.DoesNotContain(menu.Owner.AllInChildren<Text>(), text => text.Color == DebugMenuPopup.ErrorColor);
        }

        var search = menu.Owner.InChildren<InputField>()!;
        // Lower case finds "Plus an hour" too. A click on the hit keeps the words in the field,
        // while showing a menu empties it.
        search.Value = "plus an hour";
        Click("Plus an hour");
        Assert.Equal("plus an hour", search.Value);
        // The hit is still there for another hour.
        Click("Plus an hour");
        menu.ShowMenu(DebugMenuManager.Instance.Root);
        Assert.Equal("", search.Value);

        var before = game.Player.MainInventory.Characters.Count();
        // Running an entry with the key closes the menu, unlike the clicks above, so it must be
        // opened again before the next search.
        Enter("all heroes");
        var all = game.Player.MainInventory.Characters.Count();
        Assert.True(all > before);
        Assert.False(menu.IsMenuOpen);
        // "Hero to level" asks for something and stands above "All heroes".
        menu.OpenMenu();
        // Both entries fit "hero", and the first one must run although nobody fills in its values.
        // The hero at level 30 shows that it did, and the unchanged count that no hero was added.
        Enter("hero");
        Assert.Contains(game.Player.MainInventory.Characters, hero => hero.Level == 30);
        Assert.Equal(all, game.Player.MainInventory.Characters.Count());
        game.AssertIsWell();

        // The words, the key and the focus are all set before time goes on, so the menu meets them
        // together.
        void Enter(string words)
        {
            search.Value = words;
            Pointers.Current.KeyDown(new(Key.Enter));
            search.Focus();
            game.Play(.1);
        }

        void Click(string title)
        {
            // Fails if the title is missing or stands on two buttons, so a search that lists an
            // entry twice is noticed.
            Assert.Single(menu.Owner.AllInChildren<Button>(), button => button.Owner.InChildren<Text>()?.Value == title).Click();
            game.Play(.1);
        }
    }

    [Fact]
    public void ABattleCanBeWonFromTheMenu()
    {
        using var game = new InstalledGame();
        game.Start();
        DeveloperTools.Start([]);
        game.Enter();
        game.TouchUntil("Play", "MissionDetailsState");
        game.TouchUntil("Fight", "CombatState");
        Search("win");
        game.Until(() => game.State == "MissionResultsState");
        Assert.Equal(EndCondition.Victory, game.Player.CurrentMission.Result?.EndCondition);
        game.AssertIsWell();

        // Opens the menu itself and gives the field no focus: the key must work right after
        // opening.
        void Search(string text)
        {
            var menu = World.Find<DebugMenuPopup>()!;
            menu.OpenMenu();
            menu.Owner.InChildren<InputField>()!.Value = text;
            Pointers.Current.KeyDown(new(Key.Enter));
            game.Play(.1);
        }
    }

    [Fact]
    public void AFormAsksForWhatTheMethodTakesAndSaysWhatDoesNotFit()
    {
        using var world = new World();
        using var log = new LogCapture();
        Begin();
        var chest = new Chest();
        DebugMenuManager.Instance.BindProvider(chest, new ObjectDebugMenuItemProvider(chest));
        var menu = World.Find<DebugMenuPopup>()!;
        menu.OpenMenu();
        menu.ShowMenu(DebugMenuManager.Instance.Root.MenuItems.Find(item => item.Title == "Chest")!);
        Loop.Step(.1f);
        var form = World.Find<DebugMenuInput>()!;
        // The field is known by its content, the default 5 of Put's amount.
        var amount = form.Owner.AllInChildren<InputField>().First(field => field.Value == "5");
        // An empty text is no number, and 1000 is one that Measure refuses. Either way Put must
        // not run and the button is locked; writing another value frees it, or the click with 7
        // below would do nothing.
        foreach (var wrong in new[] { "", "1000" })
        {
            amount.Value = wrong;
            form.ActionButton.Click();
            Assert.Equal("", chest.Content);
            Assert.False(form.ActionButton.Interactable);
        }
        Assert.Contains(form.Owner.AllInChildren<Text>(), text => text.Value == "the chest is too small");

        amount.Value = "7";
        // Set by position: 0 is Early, 1 is Noon and 2 is Late.
        form.Owner.InChildren<Dropdown>()!.Value = 2;
        // The first choice can be taken where another one is the default.
        var isLocked = form.Owner.AllInChildren<Dropdown>().Last();
        Assert.Equal("yes", isLocked.Label!.Value);
        // The default is true and shown as "yes"; position 0 is the other choice, false.
        isLocked.Value = 0;
        form.ActionButton.Click();
        Assert.Equal("7 Late False", chest.Content);
    }

    /// <summary>Fingers land and leave one after another, and stay for a while.</summary>
    [Fact]
    public void ThreeFingersOpenTheMenuAndFourTheFloatingOneOnceForEachTouch()
    {
        using var world = new World();
        Begin();
        var (menu, floating) = (World.Find<DebugMenuPopup>()!, World.Find<DebugMenuFloatingPopup>()!);
        Touch(3);
        Assert.True(menu.IsMenuOpen && !floating.IsMenuOpen);
        Touch(3);
        Touch(4);
        Assert.True(!menu.IsMenuOpen && floating.IsMenuOpen);

        // The loop steps after every finger, so a touch of four has three fingers down for a
        // while, both when landing and when leaving. Even so, only the floating menu may be open
        // in the end.
        static void Touch(int fingers)
        {
            for (var finger = 0; finger < fingers; finger++)
            {
                Pointers.Current.Press(new(finger * 10, 5), finger);
                Loop.Step(.1f);
            }
            Loop.Step(.1f);
            for (var finger = 0; finger < fingers; finger++)
            {
                Pointers.Current.Release(new(finger * 10, 5), finger);
                Loop.Step(.1f);
            }
            Loop.Step(.1f);
        }
    }

    [Fact]
    public void TheFloatingMenuShowsWhatIsBoundToItAndAsksForNothing()
    {
        using var world = new World();
        Begin();
        var (chest, floating) = (new Chest(), World.Find<DebugMenuFloatingPopup>()!);
        // The floating menu has providers of its own, apart from those of the big menu. With none
        // left it shows the button to close and a hint how to bind some.
        DebugMenuManager.Instance.Floating.UnbindProvider(typeof(DeveloperTools));
        Assert.Equal(["x", "Bind entries with DebugMenuManager.Instance.Floating.BindProvider"], ReadAnew());
        DebugMenuManager.Instance.Floating.BindProvider(chest, new ObjectDebugMenuItemProvider(chest));
        Assert.Equal(["x", ">> Chest"], ReadAnew());
        floating.ShowMenu(DebugMenuManager.Instance.Floating.RootMenu.MenuItems[0]);
        // Put is missing because it takes values and this menu has no form to ask for them; Empty
        // takes none.
        Assert.Equal(["<", "Empty"], Read());

        // Closes and opens again, so that what was bound or unbound since the last time is shown.
        IEnumerable<string> ReadAnew()
        {
            floating.CloseMenuCompletely();
            floating.OpenMenu();
            return Read();
        }

        IEnumerable<string> Read()
        {
            Loop.Step(.1f);
            return floating.Owner.AllInChildren<Text>().Select(text => text.Value);
        }
    }

    /// <summary>
    /// With a distance of 150 the resting places lie on x 150 or 930 and y 150 or 1770. From the
    /// middle, left and right are both 390 away, and right wins. An x of -40 is brought back to
    /// 150. From (700, 1700) the edge at 1770 is 70 away and the right one 230, so only y changes.
    /// </summary>
    [Theory]
    [InlineData(540, 960, 930, 960)]
    [InlineData(-40, 900, 150, 900)]
    [InlineData(700, 1700, 700, 1770)]
    public void WhatIsLetGoSlidesToTheNearestEdge(float x, float y, float restX, float restY) =>
        Assert.Equal(new(restX, restY), DebugMenuFloatingMovement.FindRest(new(x, y), screen: new(1080, 1920), distance: new(150, 150)));

    [Fact]
    public void TheSignOfTheLogCoversNoEntryOfTheMenu()
    {
        using var world = new World();
        using var log = new LogCapture();
        Begin();
        // The error makes the sign of the log appear; it is on top until the menu opens above it.
        Log.Error("It broke.");
        Loop.Step(.1f);
        var sign = World.FindObject("/DebugLogConsole/Sign")!.Get<Button>()!;
        Assert.True(UserActionInfo.IsTopmost(sign));
        World.Find<DebugMenuPopup>()!.OpenMenu();
        Loop.Step(.1f);
        Assert.False(UserActionInfo.IsTopmost(sign));
    }

    /// <summary>
    /// Needs a World made by the caller. The step at the end lets the tools run once before a test
    /// looks for their popups.
    /// </summary>
    static void Begin()
    {
        PictureLayers.Define();
        KnownTypes.Register(typeof(DataContext).Assembly);
        DeveloperTools.Start([]);
        Loop.Step(.1f);
    }

    /// <summary>
    /// Position and number differ: Late is the third choice but has the number 10, so a form that
    /// handed on the position would not give Late.
    /// </summary>
    enum Hour { Early = 0, Noon = 5, Late = 10 }

    sealed class Chest
    {
        public string Content { get; private set; } = "";

        [DebugMenuInput(1, "Chest/Put", InputValidationFunctionName = nameof(Measure))]
        void Put(Hour hour, int amount = 5, bool isLocked = true) => Content = $"{amount} {hour} {isLocked}";

        [DebugMenuInput(2, "Chest/Empty")]
        void Clear() => Content = "";

        /// <summary>
        /// Gets the values in the order of Put's parameters, so index 1 is the amount and must
        /// already be an int. The answer maps the index of a parameter to what is wrong with it; an
        /// empty one lets the call go ahead.
        /// </summary>
        Dictionary<int, string> Measure(object?[] values) => (int)values[1]! > 100 ? new() { [1] = "the chest is too small" } : [];
    }

    sealed class Bench
    {
        [DebugMenuInput(1, "Nails/Hammer")]
        void Hammer()
        {
        }

        [DebugMenuLabel(2, "Saw/Teeth"), IncludeInProfile("Sawing")]
        int Count() => 42;

        [DebugMenuDropdown(3, nameof(GetSorts), "Saw/Sort")]
        void Choose(object sort)
        {
        }

        /// <summary>
        /// Holds no pairs of title and value, so the dropdown Sort cannot be built and its place
        /// shows the error the test looks for.
        /// </summary>
        List<string> GetSorts() => [];

        [DebugMenuQuickAccess, IncludeInProfile("Sawing")]
        DebugMenuQuickAccessEntry[] GetShortcuts() => [new("saw", "S")];
    }

    sealed class BrokenProvider : IDebugMenuItemProvider
    {
        public List<DebugMenuEntry> GetEntries() => throw new InvalidOperationException("out of glue");
    }
}
