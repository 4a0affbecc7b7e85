/*
 * Drives the character details screen of a running game by touches and compares hero levels, item
 * amounts, shown texts and the selected hero. Visit opens the screen on a carousel of two heroes
 * and Own sets amounts by a command, while the test about links opens its states from the story
 * screen instead. After a touch the tests play on or wait before they read the result, because the
 * screen needs time to react.
 */
namespace Corvel.Client.Tests.Screens;

/// <summary>The player visits two heroes in the whole game, touching what there is to touch.</summary>
public sealed class CharacterDetailsTests : IDisposable
{
    /// <summary>
    /// xUnit creates the class anew for each test case, so no case sees the levels or coins of
    /// another.
    /// </summary>
    readonly InstalledGame game = new InstalledGame().Start();

    public void Dispose() => game.Dispose();

    [Fact]
    public void ALevelCostsWhatTheScreenSaysAndWithoutTheMeansNothingHappens()
    {
        var (hero, _) = Visit();
        var inventory = game.Player.MainInventory;
        Own(coins: 100, knowHow: 20);
        Assert.Equal("1", Shown("PresentLevel"));
        // Read before the touch, because afterwards the field promises the attack of the level
        // after that.
        var promised = Shown("NextAttack");

        game.Touch("LevelUp");
        game.Play(1);
        // 28 of 100 coins and 2 of 20 Xp are left, so the step to level 2 costs 72 coins and 18
        // Xp.
        Assert.Equal((2, 28, 2), (hero.Level, inventory.GetAmountWithDefinitionId("Coins"), inventory.GetAmountWithDefinitionId("Xp")));
        Assert.Equal(("2", promised), (Shown("PresentLevel"), Shown("PresentAttack")));

        game.Touch("LevelUp");
        game.UntilSeen("MessagePopup");
        Assert.StartsWith("You still need: Coins 60", Shown("Message"));
        // The same three numbers as before the touch: a refused level takes nothing, not even a
        // part of the price.
        Assert.Equal((2, 28, 2), (hero.Level, inventory.GetAmountWithDefinitionId("Coins"), inventory.GetAmountWithDefinitionId("Xp")));
    }

    /// <summary>
    /// Of 170 coins 72 go for level 2, and the 98 left pay for level 3 but not for level 4. With
    /// 5000 the purse is not what ends it: at level 9 the details of a key level open and the held
    /// button stops.
    /// </summary>
    [Theory]
    [InlineData(170, 3, false)]
    [InlineData(5000, 9, true)]
    public void AHeldButtonTeachesUntilThePurseIsEmptyOrALevelBringsMore(long coins, int level, bool asks)
    {
        var (hero, _) = Visit();
        Own(coins, knowHow: 1000);
        Own("Dust", 100);
        game.Touch("LevelUp", seconds: 4);
        game.Play(1);
        // MessagePopup stays closed in both rows: a held button that runs out of coins just stops,
        // while a new touch without the means is answered with a message.
        Assert.Equal((level, asks, false), (hero.Level, PopupController.IsPopupOpen("KeyLevelDetails"), PopupController.IsPopupOpen("MessagePopup")));
    }

    [Fact]
    public void OnlyWhoHasGainedALevelFlashes()
    {
        Visit();
        Own(coins: 1000, knowHow: 1000);
        game.Touch("LevelUp");
        game.Play(.3);
        Assert.True(Flash > 0);
        // The flash is still visible after .3 seconds, so a change of hero at this point would
        // show it on the wrong figure if it were not cleared.
        game.Touch("NextHero");
        game.Play(.3);
        Assert.Equal(0, Flash);
    }

    [Fact]
    public void TheRowOfHeroesHasNoEndAndStandsStillDuringALevelUp()
    {
        var (first, second) = Visit();
        Own(coins: 100, knowHow: 20);
        var screen = World.Find<CharacterDetailsViewController>()!;
        // Each step starts from the hero that the step before has left. With two heroes the second
        // touch of either arrow has to come round to the start.
        foreach (var (arrow, expected) in new[] { ("NextHero", second), ("NextHero", first), ("PreviousHero", second), ("PreviousHero", first) })
        {
            game.Touch(arrow);
            game.Play(.5);
            Assert.Same(expected, screen.SelectedCharacter);
        }

        // The handlers are called directly, so no time is played between them. The level is
        // counted at once, yet the selection must not move until the level-up has been played.
        screen.OnPressLevelUpButton(new());
        screen.OnSelectNextCharacter(new());
        Assert.Same(first, screen.SelectedCharacter);
        Assert.Equal(2, first.Level);
        game.Play(1);
        screen.OnSelectNextCharacter(new());
        Assert.Same(second, screen.SelectedCharacter);
    }

    [Fact]
    public void TheArrowsPassOverWhoeverHasLeft()
    {
        var (first, second) = Visit();
        // The carousel was built with both heroes and the second leaves the inventory only now, so
        // the arrow has to skip it and come round to the first.
        game.Bootstrapper.IocContainer.GetRequiredSingleton<ICommandPipeline>().ExecuteCommand(new TutorialSetItemAmountCommand(game.Player.MainInventory, second.DefinitionId, 0));
        game.Touch("NextHero");
        game.Play(.5);
        Assert.Same(first, World.Find<CharacterDetailsViewController>()!.SelectedCharacter);
    }

    [Theory]
    [InlineData("CharacterDetailsState", "CharacterId", "Hero_MartaKiln")]
    [InlineData("CharacterPreviewState", "CharacterId", "Hero_Nobody")]
    [InlineData("BattlepassState", "BattlepassId", "Season1930")]
    public void ALinkToAStrangerIsExplainedAndLeadsBack(string state, string parameter, string stranger)
    {
        game.Enter();
        game.OpenMission(1, chapter: 4);
        // Nobody waits for this task. Its outcome is seen in the message, and closing that has to
        // lead back to the story.
        World.Find<StoryViewController>()!.OpenStateAsyncWithParameters(["MetaState", "StoryState", state], [new(parameter, stranger)]).Forget();
        game.UntilSeen("MessagePopup");
        Assert.StartsWith("The signpost points to a place", Shown("Message"));
        game.GoBack();
        game.Until(() => game.State == "StoryState");
    }

    (InventoryItem First, InventoryItem Second) Visit()
    {
        game.Enter();
        // Needs a game whose inventory has at least two characters. The first of them is the one
        // selected when the screen opens.
        InventoryItem[] heroes = [.. game.Player.MainInventory.Characters.Take(2).Cast<InventoryItem>()];
        game.Bootstrapper.IocContainer.GetRequiredSingleton<IStateMachine>().EnterAsync("CharacterDetailsState", new Carousel<InventoryItem>(heroes)).Forget();
        game.Until(() => game.State == "CharacterDetailsState");
        game.Play(2);
        return (heroes[0], heroes[1]);
    }

    void Own(long coins, long knowHow)
    {
        Own("Coins", coins);
        Own("Xp", knowHow);
    }

    /// <summary>
    /// Sets a total and does not add to it: with 30 owned and 100 wanted, 70 are added.
    /// </summary>
    void Own(string id, long amount) =>
        game.Bootstrapper.IocContainer.GetRequiredSingleton<ICommandPipeline>().ExecuteCommand(new Script(context =>
        {
            var item = context.ModelService.Create<InventoryItem>();
            item.InitWithParams(id, context.ContentManager!);
            item.TrySetMergeable(true);
            game.Player.MainInventory.Add(item, amount - game.Player.MainInventory.GetAmountWithDefinitionId(id));
        }));

    /// <summary>
    /// Reads the red part of the flash colour from the material of the shown figure, where zero
    /// means no flash.
    /// </summary>
    static float Flash => World.Find<CharacterVisuals>()!.Owner.InChildren<Figure>()!.Material!.GetColor("_FlashColor").R;

    static string Shown(string name) => World.FindObject(name)!.Get<Text>()!.Value;
}
