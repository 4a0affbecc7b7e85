/*
 * Plays the installed game from the title screen by touching named buttons and letting frames pass
 * until a named state is reached. Prepare has to follow Enter, since it changes the player of the
 * running game through the command pipeline. One test fights two missions in a row, the other
 * presses a hero card for different lengths of time.
 */
namespace Corvel.Client.Tests.Screens;

/// <summary>The whole game, touched as a player does. Five missions are won, so that the team may fight on its own, and it is strong enough to.</summary>
public sealed class PlaythroughTests : IDisposable
{
    readonly InstalledGame game = new InstalledGame().Start();

    public void Dispose() => game.Dispose();

    [Fact]
    public void FromTheTitleThroughABattleToTheNextLamp()
    {
        game.Enter();
        Prepare();
        game.TouchUntil("Play", "MissionDetailsState");
        game.TouchUntil("Fight", "CombatState");
        // Start is touched only once the battle scene exists and has unlocked its input.
        game.Until(() => World.Find<BattleSceneSetup>() is { InputLocked: false });
        Assert.Single(Scenes.Loaded, scene => scene.Name == "Combat");
        game.TouchUntil("Start", "MissionResultsState");
        game.Touch("Claim");
        game.Until(() => World.FindObject("Collect") is { ActiveInTree: true });
        Assert.Equal("Hero_BramTolliver", World.Find<GachaCardAnimationController>()!.Reward.Item.DefinitionId);
        // The player already had one Bram, so the reward card brings a second copy.
        Assert.Equal(2, game.Player.MainInventory.Characters.Count(hero => hero.DefinitionId == "Hero_BramTolliver"));
        game.TouchUntil("Collect", "StoryState");
        // The combat scene gets five seconds to unload behind the map.
        game.Play(5);
        Assert.DoesNotContain(Scenes.Loaded, scene => scene.Name == "Combat");
        // Prepare won missions 1 to 5 and this battle was the sixth, so the seventh is next.
        Assert.Equal(7, game.Player.StoryProgressModel.DefaultDifficultyMission);

        // Nobody new comes with the next one: its results lead on by themselves.
        game.OpenMission(7);
        game.TouchUntil("Play", "MissionDetailsState");
        game.TouchUntil("Next", "TeamSelectionState");
        game.TouchUntil("Fight", "CombatState");
        game.Until(() => World.Find<BattleSceneSetup>() is { InputLocked: false });
        game.TouchUntil("Start", "MissionResultsState");
        game.TouchUntil("Claim", "StoryState");
        game.AssertIsWell();
    }

    [Fact]
    public void AFaceThatIsHeldTellsWhoItIs()
    {
        game.Enter();
        Prepare();
        // One more hero than the five on the team, so the selection screen has somebody left to
        // choose.
        game.Bootstrapper.IocContainer.GetRequiredSingleton<ICommandPipeline>().ExecuteCommand(new Corvel.DevTools.ReceiveItemsCommand(game.Player, "Character{Hero_SibAshdown(1)}"));
        game.TouchUntil("Play", "MissionDetailsState");
        game.TouchUntil("Next", "TeamSelectionState");
        var page = (TeamSelectionViewModel)World.Find<TeamSelectionViewController>()!.DataContext!.ViewModelInstance!;
        // After .6 seconds the press counts as a hold: the tooltip opens, stays open after the
        // release, and the team keeps its five.
        Hold(.6);
        Assert.Equal((5, true), (page.Team.SelectedTeam.Count, World.Find<TooltipOverlayViewController>()!.IsTooltipOpen));
        // A press of .3 seconds is an ordinary touch: it takes the hero off the team, and the
        // tooltip is gone.
        Hold(.3);
        Assert.Equal((4, false), (page.Team.SelectedTeam.Count, World.Find<TooltipOverlayViewController>()!.IsTooltipOpen));

        void Hold(double seconds)
        {
            var card = World.FindAll<HoldBinding>().First().Owner;
            // The card's own origin is carried into the world and from there through its canvas to
            // screen coordinates, which is what the pointer expects.
            var middle = card.InParents<Canvas>()!.ToScreen(System.Numerics.Vector3.Transform(System.Numerics.Vector3.Zero, card.WorldMatrix));
            Pointers.Current.Press(middle);
            game.Play(seconds);
            Pointers.Current.Release(middle);
            // A few more frames let the release take effect before anything is checked.
            game.Play(.1);
        }
    }

    void Prepare()
    {
        var player = game.Player;
        // The changes run as a command, which also supplies the content they need.
        game.Bootstrapper.IocContainer.GetRequiredSingleton<ICommandPipeline>().ExecuteCommand(new Script(context =>
        {
            for (var mission = 1; mission <= 5; mission++)
                player.StoryProgressModel.UpdateStoryProgress(
                    1, mission, context.GetStoryProvider(), player.AvailabilityResolver, player.GetRequiredSingleton<IDiaryAvailabilityResolver>());
            foreach (var hero in player.MainInventory.Characters)
                hero.SetLevelAndUpdateCharacterNonSerializedFields(40, player.CreateCharacterUpgradeProvider(context.ContentManager));
        }));
    }
}
