/*
 * Tests the road on which all heroes share one level once the five best have come far enough.
 * GoToTheRoad prepares such a player, restarts the game, waits for the explanation and follows its
 * button to the page. From there the tests climb by touch and read the shared level on other pages
 * through Text, which walks down a path of object names. One test stays on the hero's page instead
 * and sees the explanation follow the level that opens the road.
 */
namespace Corvel.Client.Tests.Screens;

/// <summary>The five best have come all the way: from the next start on all heroes climb together.</summary>
public sealed class LongRoadTests : IDisposable
{
    readonly InstalledGame game = new InstalledGame().Start();

    public void Dispose() => game.Dispose();

    [Fact]
    public void ThePlayerReadsAboutItLiftsEverybodyAndFindsTheSameLevelEverywhere()
    {
        GoToTheRoad();
        game.Touch("Climb");
        game.Play(1);
        // The level starts at 1, so one touch makes 2. The same number is then looked for wherever
        // a hero's level appears.
        Assert.Equal("2", Text("Level/Number"));

        game.GoBack();
        game.Until(() => game.State == "RosterState");
        Assert.Equal("2", Text("RosterHero_0/NamedCard/Level/Number"));
        game.TouchUntil("RosterHero_0", "CharacterDetailsState");
        Assert.Equal("2", Text("Window/Level/Number"));
        // The level is shared now, so a single hero can no longer be put back to the start.
        Assert.Null(World.FindObject("StartOver"));
        // The button for a hero's own level now leads to the common road.
        game.TouchUntil("LevelUp", "BrenmoorHeroState");
        game.GoBack();
        game.GoBack();
        game.TouchUntil("Promote", "CharacterPromotionState");
        game.GoBack();

        var guest = new PortalModel();
        guest.AddOption(PortalRewardOption.FromCharacter((InventoryItem)game.Player.MainInventory.Characters.First()));
        var services = game.Bootstrapper.IocContainer;
        // The level on offer comes from the resolver and not from the hero's own item, which is
        // why a guest's option must name 2 as well.
        Assert.Equal("Level 2", PortalOptions.Offer(guest, services.GetRequiredSingleton<ICharacterLevelResolver>(), services.GetRequiredSingleton<ILocalizationProvider>()).Options[0].Tier);
        game.TouchUntil("Town", "BrenmoorState");
        game.TouchUntil("Laboratory", "DruskState");
        Assert.EndsWith("yours 2.", World.FindAll<DataContext>().Select(context => context.ViewModelInstance).OfType<LabViewModel>().First().Subtitle);
        game.GoBack();

        game.TouchUntil("Journey", "StoryState");
        // The explanation was read on the way to the road and must not open a second time on the
        // map.
        Assert.False(PopupController.IsPopupOpen("BrenmoorHeroTutorial"));
        // The mission has to be set up before the battle is entered, since the test goes there
        // directly and not through the mission's page.
        Pipeline.ExecuteCommand(new InitializeCurrentStoryMissionCommand(game.Player.CurrentMission, game.Player.StoryProgressModel, game.Player));
        game.Bootstrapper.IocContainer.GetRequiredSingleton<IStateMachine>().GoToStateAsync(new StateRouting().WithPath("MetaState").WithPath("CombatState"));
        // The pattern also fails while there is no battle scene yet, so the wait ends only when
        // the scene exists and takes input.
        game.Until(() => game.State == "CombatState" && World.Find<BattleSceneSetup>() is { InputLocked: false });
        var portraits = World.FindAll<DataContext>().Select(context => context.ViewModelInstance).OfType<BattleCharacterViewModel>().ToList();
        // Assert.All passes on an empty list, so without this line a battle with no portraits
        // would count as correct.
        Assert.NotEmpty(portraits);
        Assert.All(portraits, portrait => Assert.Equal(2, portrait.Level));
        game.AssertIsWell();
    }

    /// <summary>There is one page for all heroes: the one below has to be filled again.</summary>
    [Fact]
    public void WhoeverVisitsAnotherHeroOnTheWayComesBackToTheFirst()
    {
        GoToTheRoad();
        game.GoBack();
        game.TouchUntil("RosterHero_0", "CharacterDetailsState");
        game.Touch("NextHero");
        game.Play(1);
        // The controller is kept, because the same page is compared again after another visit has
        // filled it with someone else.
        var page = World.Find<CharacterDetailsViewController>()!;
        var hero = page.SelectedCharacter;
        game.TouchUntil("LevelUp", "BrenmoorHeroState");
        // The portrait of a lender opens the hero page a second time, on top of the road.
        game.TouchUntil("/BrenmoorHero/Content/Road/Best/Lender/Portrait", "CharacterDetailsState");
        game.Touch("NextHero");
        game.Play(1);
        // Makes sure that the second visit really ended at another hero. Otherwise the comparison
        // at the end would prove nothing.
        Assert.NotEqual(hero, page.SelectedCharacter);
        game.GoBack();
        game.Touch("Climb");
        game.Play(1);
        game.GoBack();
        Assert.Equal((hero, "2"), (page.SelectedCharacter, Text("Window/Level/Number")));
        // The figure must be drawn again too, and not just the name and the numbers.
        Assert.True(page.Owner.InChildren<UIProjector>()!.HasRenderingEntity);
        game.AssertIsWell();
    }

    [Fact]
    public void WhatAStepBringsRisesBesideTheNumbers()
    {
        GoToTheRoad();
        game.Touch("Climb");
        game.Play(.5);
        // Looked at after half a second, while the numbers are still rising. One step raises two
        // values, each shown with a plus sign.
        Assert.Equal(2, World.FindAll<StatIncreaseEffect>().Count(effect => effect.Text!.Value.StartsWith('+')));
    }

    [Fact]
    public void WhoeverHoldsTheButtonClimbsOn()
    {
        GoToTheRoad();
        game.Touch("Climb", seconds: 1);
        // A touch held for one second takes three steps, from 1 to 4.
        Assert.Equal("4", Text("Level/Number"));
    }

    [Fact]
    public void TheLevelThatOpensItIsFollowedByAnExplanation()
    {
        game.Enter();
        PreparedPlayer.OnTrack.Prepare(Pipeline, game.Player, Pipeline.ContentManager!);
        // The weakest hero is the one whose next level completes the condition. There is no
        // restart here, unlike in GoToTheRoad, so the explanation has to come from the level
        // itself.
        var hero = (InventoryItem)game.Player.MainInventory.Characters.MinBy(character => character.Level)!;
        game.Bootstrapper.IocContainer.GetRequiredSingleton<IStateMachine>().EnterAsync("CharacterDetailsState", hero).Forget();
        game.Until(() => game.State == "CharacterDetailsState");
        game.Play(2);
        game.Touch("LevelUp");
        game.Until(() => PopupController.IsPopupOpen("BrenmoorHeroTutorial"));
        // It opens over the page and does not carry the player off to another one.
        Assert.Equal("CharacterDetailsState", game.State);
    }

    void GoToTheRoad()
    {
        game.Enter();
        PreparedPlayer.OnTrack.Prepare(Pipeline, game.Player, Pipeline.ContentManager!);
        game.Quit();
        // The road opens at a start, so the prepared player has to be saved by quitting and loaded
        // again.
        game.Start().Enter();
        game.Until(() => PopupController.IsPopupOpen("BrenmoorHeroTutorial"));
        game.Play(2);
        game.TouchUntil("Go", "BrenmoorHeroState");
    }

    ICommandPipeline Pipeline => game.Bootstrapper.IocContainer.GetRequiredSingleton<ICommandPipeline>();

    static string Text(string path)
    {
        var names = path.Split('/');
        var place = World.FindObject(names[0])!;
        // Each further name must be a direct child of the one before: "Window/Level/Number" finds
        // "Window" anywhere, then "Level" in it, then "Number" in that. A missing name makes First
        // throw, which fails the test.
        foreach (var name in names.Skip(1)) place = place.Children.First(child => child.Name == name);
        return place.Get<Text>()!.Value;
    }
}
