namespace Corvel.Client.Tests.DevTools;

using Orlend.Sdk.DebugMenu;

public sealed class DebugMenuTests
{
    [Fact]
    public void MenusStandWhereTheFirstOfTheirEntriesWould()
    {
        var root = new DebugMenuItem("");
        foreach (var (order, path) in new[] { (5, "Player/Give"), (4, "Battle/Win"), (1, "Player/Level/Up") })
        {
            Action nothing = static () => { };
            root.Add(DebugMenuEntry.Of(order, path, nothing), path);
        }
        root.Sort();
        Assert.Equal(["Player 1", "Level 1", "Up 1", "Give 5", "Battle 4", "Win 4"], root.All.Skip(1).Select(item => $"{item.Title} {item.Priority}"));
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
        Assert.Equal(entries.Count, entries.Select(item => item.Entry!.Path).Distinct().Count());
        foreach (var item in DebugMenuManager.Instance.Root.All.Where(item => item.MenuItems.Count > 0).ToList())
        {
            menu.ShowMenu(item);
            game.Play(.1);
            Assert.DoesNotContain(menu.Owner.AllInChildren<Text>(), text => text.Color == DebugMenuPopup.ErrorColor);
        }

        var before = game.Player.MainInventory.Characters.Count();
        var search = menu.Owner.InChildren<InputField>()!;
        search.Value = "all heroes";
        Pointers.Current.KeyDown(new(Key.Enter));
        search.Focus();
        game.Play(.1);
        Assert.True(game.Player.MainInventory.Characters.Count() > before);
        Assert.False(menu.IsMenuOpen);
        Assert.DoesNotContain(game.Log, line => line.StartsWith("Error", StringComparison.Ordinal));
    }

    [Fact]
    public void ABattleCanBeWonFromTheMenu()
    {
        using var game = new InstalledGame();
        game.Start();
        DeveloperTools.Start([]);
        game.Enter();
        game.TouchUntil("Play", "MissionDetailsState");
        game.TouchUntil("Next", "TeamSelectionState");
        game.TouchUntil("Fight", "CombatState");
        Search("win");
        game.Until(() => game.State == "MissionResultsState");
        Assert.Equal(EndCondition.Victory, game.Player.CurrentMission.Result?.EndCondition);
        Assert.DoesNotContain(game.Log, line => line.StartsWith("Error", StringComparison.Ordinal));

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
        PictureLayers.Define();
        KnownTypes.Register(typeof(DataContext).Assembly);
        DeveloperTools.Start([]);
        var chest = new Chest();
        DebugMenuManager.Instance.BindProvider(chest, new ObjectDebugMenuItemProvider(chest));
        Loop.Step(.1f);
        var menu = World.Find<DebugMenuPopup>()!;
        menu.OpenMenu();
        menu.ShowMenu(DebugMenuManager.Instance.Root.MenuItems.Find(item => item.Title == "Chest")!);
        Loop.Step(.1f);
        var form = World.Find<DebugMenuInput>()!;
        var amount = form.Owner.AllInChildren<InputField>().First(field => field.Value == "5");
        amount.Value = "";
        form.ActionButton.Click();
        Assert.Equal("", chest.Content);
        Assert.False(form.ActionButton.Interactable);

        amount.Value = "7";
        form.Owner.InChildren<Dropdown>()!.Value = 2;
        form.ActionButton.Click();
        Assert.Equal("7 Late True", chest.Content);
    }

    enum Hour { Early = 0, Noon = 5, Late = 10 }

    sealed class Chest
    {
        public string Content { get; private set; } = "";

        [DebugMenuInput(1, "Chest/Put")]
        void Put(Hour hour, int amount = 5, bool isLocked = true) => Content = $"{amount} {hour} {isLocked}";
    }
}
