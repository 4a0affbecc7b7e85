/*
 * Plays turns of a real battle and looks at the scene when input is free again. Each test starts
 * from a new PlayedBattle, swaps gems through the board as a player would, and lets battle.Until
 * or battle.Play move time on. Witness can be put between the animators and their task queues to
 * record who begins which job and how many are busy together.
 */
namespace Corvel.Client.Tests.Battle.Animation;

/// <summary>Whole turns of a real battle, shown on the real screen.</summary>
public sealed class PlayedAnimationTests : IDisposable
{
    readonly PlayedBattle battle = new PlayedBattle().Start();

    public void Dispose() => battle.Dispose();

    /// <summary>Notes when somebody begins and ends to do something, and passes everything on.</summary>
    sealed class Witness(ITaskQueueCollection queues) : ITaskQueueCollection
    {
        readonly Dictionary<string, int> asked = [];
        readonly HashSet<string> busy = [];

        public List<(string Who, int Job)> Begun { get; } = [];
        public int MostAtOnce { get; private set; }

        public void StartOrEnqueueTask(string who, Func<Task> taskSource, CancellationToken cancelToken)
        {
            // The number is given when the job is asked for, but Begun is filled when it starts.
            // Comparing the two shows whether a queue kept its order.
            var job = asked[who] = asked.GetValueOrDefault(who) + 1;
            queues.StartOrEnqueueTask(who, async () =>
            {
                Begun.Add((who, job));
                busy.Add(who);
                MostAtOnce = Math.Max(MostAtOnce, busy.Count);
                await taskSource();
                busy.Remove(who);
            }, cancelToken);
        }

        public Task WaitForAllTasksCompletedAsync(CancellationToken cancelToken) => queues.WaitForAllTasksCompletedAsync(cancelToken);

        public Task WaitForTaskQueueCompletedAsync(string who, CancellationToken cancelToken) => queues.WaitForTaskQueueCompletedAsync(who, cancelToken);
    }

    [Fact]
    public void EachFighterDoesOneThingAfterTheOtherWhileAllActTogether()
    {
        var animators = battle.Scene.Owner.AllInChildren<BattleAnimator>();
        // One witness around one set of queues goes to all animators before the first turn, or
        // their jobs would not be counted together.
        var witness = new Witness(animators[0].EntityQueues);
        foreach (var animator in animators) animator.Init(animator.Stage, witness);

        PlayTurns(3);

        // A fighter asked three times must begin jobs 1, 2, 3. If the third overtook the second,
        // the list would read 1, 3, 2 and fail.
        Assert.All(witness.Begun.GroupBy(step => step.Who), steps => Assert.Equal(Enumerable.Range(1, steps.Count()), steps.Select(step => step.Job)));
        Assert.True(witness.MostAtOnce > 2, $"only {witness.MostAtOnce} at once");
    }

    [Fact]
    public void AfterEachTurnTheBarsOfTheHeroesTellTheTruth()
    {
        using var log = new LogCapture();
        for (var turn = 0; turn < 4; turn++)
        {
            PlayTurns(1);
            Assert.All(battle.Scene.Owner.AllInChildren<CharacterHud>(), hud =>
            {
                var bars = hud.Owner.InChildren<EntitySliderController>()!;
                Assert.Equal((float)hud.CharacterModel.CurrentHealth, bars.HealthSliderValue, 0.01f);
                Assert.Equal(hud.CharacterModel.CurrentMana, bars.ManaSliderValue, 0.01f);
            });
        }
        Assert.Empty(log.Lines);
    }

    [Fact]
    public void ATurnEndsAlthoughNothingOfItCanBeShown()
    {
        using var log = new LogCapture();
        var stage = battle.Scene.Owner.InChildren<BattleStage>()!;
        stage.Team = SceneObject.Create("Nobody").Add<BattleTeamHud>();
        // The turn's end is checked inside PlayTurns, which waits until input is unlocked. The log
        // must then hold complaints about the empty team.
        PlayTurns(2);
        Assert.NotEmpty(log.Lines);
    }

    [Theory]
    [InlineData(0.3)]
    [InlineData(2.5)]
    [InlineData(4)]
    public void ABattleCanBeLeftAmidATurn(double seconds)
    {
        var isOver = false;
        battle.Scene.BattleResolvedCallback += () => isOver = true;
        // A bare Swap is used because PlayTurns would wait for the end of the turn, and the flight
        // has to fall into its midst.
        Swap();
        battle.Play(seconds);
        battle.Scene.Owner.InChildren<TurnOperationsClient>()!.ExecuteBattleFleeCommand();
        battle.Until(() => isOver, atMostSeconds: 2);
    }

    void PlayTurns(int count)
    {
        for (; count > 0; count--)
        {
            Swap();
            battle.Until(() => !battle.Scene.InputLocked);
        }
    }

    void Swap()
    {
        // One allowed swap is enough, so the resolver may stop at the first. The index relies on
        // the board offering at least one.
        var swap = new AllowedPermutationsResolver(battle.Model.GemGrid.Grid, onlyFirst: true, null).AllowedPermutations[0];
        battle.Board.IssueGemSwapCommand(swap.Tile, swap.Pair);
    }
}
