/*
 * Checks the laboratory tower: which floors are shown and in what state, when a climb is animated,
 * what can be seen of foes and rewards, and which remark is made. These tests win floors directly
 * on the model with Climb and then build a view model with Open. The last two play the installed
 * game instead, from the town into a fight or a look at the foes and back.
 */
namespace Corvel.Client.Tests.Screens;

public sealed class LaboratoryTests
{
    static readonly ContentManager Content = ShippedContent.Load();

    /// <summary>
    /// Taken from the content, so that the tests hold when floors are added. This counts the first
    /// definition, while Climb and Open name their laboratory, so the two must be the same one.
    /// </summary>
    static readonly int Top = Content.GetGameData().LabDefinitionProvider.Definitions.First().FloorsForValidation.Count;

    readonly PlayerSession session = new(content: Content);

    [Fact]
    public void TheTowerShowsTenFloorsAbove() => Assert.Equal(
        "1 Current, 2 Next, 3 Upcoming, 4 Upcoming, 5 Upcoming, 6 Upcoming, 7 Upcoming, 8 Upcoming, 9 Upcoming, 10 Upcoming, 11 Upcoming",
        string.Join(", ", Open().VisibleFloors.Select(floor => $"{floor.Number} {floor.State}")));

    /// <summary>Floors are counted from the highest.</summary>
    [Theory]
    [InlineData(-2, "-3 Completed, -2 Current, -1 Next, 0 Upcoming, 1 NoDefinition")]
    [InlineData(1, "0 Completed, 1 NoDefinition")]
    public void AboveTheHighestFloorIsNothing(int reached, string floors)
    {
        // One victory fewer than the floor wanted, as the player starts on floor 1. With -2 that
        // is Top - 3 victories, and the current floor is Top - 2, shown as -2. With 1 every floor
        // is won, and the current one has no definition.
        Climb(Top + reached - 1);
        var tower = Open();
        Assert.Equal(floors, string.Join(", ", tower.VisibleFloors.Select(floor => $"{floor.Number - Top} {floor.State}")));
        Assert.Equal(reached <= 0, tower.CurrentFloorAvailable);
    }

    [Fact]
    public void EachFloorIsClimbedOnceBeforeThePlayersEyes()
    {
        Climb(Top - 1);
        // A first look moves nothing, however many floors were won before it. Each look opens a
        // new view model, so what was already seen has to be remembered outside it: the second
        // look after the next victory is still again.
        Assert.Equal("", Moving());
        Climb(1);
        Assert.Equal($"{Top} PreviousFloor", Moving());
        Assert.Equal("", Moving());
    }

    [Fact]
    public void FoesShowTheirFacesOnlyByLight()
    {
        // Eight victories put the player on floor 9, so the four floors read are 8 to 11. The
        // current one shows its three foes, the next one hides its three, and the completed one
        // and floor 11 list none.
        Climb(8);
        var floors = Open().VisibleFloors;
        Assert.Equal(["", "True True True", "False False False", ""], floors.Take(4).Select(floor => string.Join(' ', floor.Enemies.Select(foe => foe.FullyVisible))));
        Assert.Equal("PortalToken", floors[2].PreviewRewards!.Entries.Single().DefinitionId);
        Assert.Equal((false, true, false), (floors[0].ShowRewardTooltip, floors[1].ShowRewardTooltip, floors[2].ShowRewardTooltip));
    }

    /// <summary>A puzzle's answer is never another team.</summary>
    [Theory]
    [InlineData(4, false, "Lab.Drusk.Floor.4")]
    [InlineData(4, true, "Lab.Drusk.Lost")]
    [InlineData(5, true, "Lab.Drusk.Floor.5")]
    public void WhoeverHasLostHearsWhatHelps(int floor, bool hasLost, string remark)
    {
        // Floor 4 changes its remark after a defeat. Floor 5 is a puzzle and keeps its own.
        Climb(floor - 1);
        var tower = Open(hasLost);
        new IocContainer().RegisterSingleton<ILocalizationProvider>(new FakeTexts()).RegisterSingleton(Stub.Of<ICharacterLevelResolver>()).Inject(tower);
        Assert.Equal(remark, tower.Remark);
    }

    [Fact]
    public void ALostFloorCanBeTriedAgainAndAWonOneLeadsOneUp()
    {
        using var game = new InstalledGame().Start();
        game.Enter();
        game.OpenMission(1, chapter: 3);
        // Raises every hero to level 40, because the second fight below has to be won by the team
        // itself.
        game.Bootstrapper.IocContainer.GetRequiredSingleton<ICommandPipeline>().ExecuteCommand(new Script(context =>
        {
            foreach (var hero in game.Player.MainInventory.Characters)
                hero.SetLevelAndUpdateCharacterNonSerializedFields(40, game.Player.CreateCharacterUpgradeProvider(context.ContentManager));
        }));
        game.TouchUntil("Town", "BrenmoorState");
        game.TouchUntil("Laboratory", "DruskState");
        game.TouchUntil("Fight", "MissionDetailsState");
        game.TouchUntil("Next", "TeamSelectionState");
        game.TouchUntil("Fight", "CombatState");
        // The pattern also fails while there is no battle scene yet, so this waits for the scene
        // and then for its input to be unlocked.
        game.Until(() => World.Find<BattleSceneSetup>() is { InputLocked: false });
        game.TouchUntil("Pause", "CombatState");
        game.TouchUntil("Flee", "MissionResultsState");
        game.TouchUntil("Again", "TeamSelectionState");
        game.TouchUntil("Fight", "CombatState");
        game.Until(() => World.Find<BattleSceneSetup>() is { InputLocked: false });
        // Read after the flight and before the won fight starts, so the 21 are the pay of the
        // victory. Floor 2 at the end shows that the flight did not count as a climb.
        var dust = Dust(game);
        game.TouchUntil("Start", "MissionResultsState");
        game.TouchUntil("Claim", "DruskState");
        Assert.Equal((2, dust + 21), (game.Player.LabProgressModel.GetCurrentFloor("DrusksLaboratory"), Dust(game)));
        game.TouchUntil("Back", "BrenmoorState");
        game.AssertIsWell();
    }

    [Fact]
    public void TheLitFloorStillHasItsFoesAfterALookAtThem()
    {
        using var game = new InstalledGame().Start();
        game.Enter();
        game.OpenMission(1, chapter: 3);
        game.TouchUntil("Town", "BrenmoorState");
        game.TouchUntil("Laboratory", "DruskState");
        game.TouchUntil("Fight", "MissionDetailsState");
        game.Play(1);
        game.GoBack();
        // The wait is itself the check: after the mission's details are closed, a foe in the tower
        // must be drawn again.
        game.Until(() => World.Find<LabViewController>()!.Owner.AllInChildren<UIProjector>().Any(foe => foe.HasRenderingEntity));
    }

    static long Dust(InstalledGame game) => game.Player.MainInventory.GetAmountWithDefinitionId("Dust");

    /// <summary>
    /// Adds to the floors already won, so calls build on each other. The active laboratory is set
    /// first, since victories are recorded on the active floor.
    /// </summary>
    void Climb(int floors) => session.Run(_ =>
    {
        session.Player.LabProgressModel.ActiveLabId = "DrusksLaboratory";
        for (var i = 0; i < floors; i++) session.Player.LabProgressModel.RecordVictoryOnActiveFloor();
    });

    LabViewModel Open(bool hasLost = false) => new(
        session.Player, Content, "DrusksLaboratory", Stub.Of<ICommandPipeline>(("Time", session.Services.Time)), session.Player.AvailabilityResolver) { HasLost = hasLost };

    /// <summary>
    /// Names the floors that are to be animated, with their triggers. Reading them uses the
    /// animation up, so a second call without a climb in between gives an empty text.
    /// </summary>
    string Moving() => string.Join(", ", Open().VisibleFloors.Where(floor => floor.AnimateProgression).Select(floor => $"{floor.Number} {floor.AnimationTriggerData!.AnimationTrigger}"));
}
