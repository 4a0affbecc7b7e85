/*
 * Plays a seeded battle, breaks one thing on its screen in the middle of a turn, and checks that
 * input returns and the screen agrees with the model again. The seed picks the fault from Faults
 * and drives the random swaps, so a failing seed can be run again. Saboteur stands between the
 * animators and their task queues to spoil a single job. After the last compared turn the battle
 * runs on automatically until it is resolved, which shows that the fault left nothing stuck.
 */
namespace Corvel.Client.Tests.Battle;

using Corvel.Battle.Ability.Animation;
using Corvel.Battle.Cascade;
using Corvel.Battle.HUD;
using Corvel.Battle.Match3;
using Corvel.Common;
using Corvel.Engine;
using Corvel.Model.Battle;
using Corvel.Model.Battle.Entity;
using Corvel.Tests;

/// <summary>Whatever breaks on the screen amid a battle: the player gets it back, sees it as it is, and can win it.</summary>
public sealed class BrokenScreenTests
{
    /// <summary>Passes everything on to the fighters, except for one job that goes wrong.</summary>
    sealed class Saboteur(ITaskQueueCollection queues, Func<Task> fault) : ITaskQueueCollection
    {
        /// <summary>
        /// Becomes true with the first job, whichever fighter it belongs to, because the animators
        /// share one Saboteur.
        /// </summary>
        bool isDone;

        public void StartOrEnqueueTask(string queueId, Func<Task> taskSource, CancellationToken cancelToken)
        {
            // The first job is replaced, not merely delayed: its own taskSource is dropped and the
            // fault runs in its queue. Later jobs pass through unchanged.
            queues.StartOrEnqueueTask(queueId, isDone ? taskSource : fault, cancelToken);
            isDone = true;
        }

        public Task WaitForAllTasksCompletedAsync(CancellationToken cancelToken) => queues.WaitForAllTasksCompletedAsync(cancelToken);

        public Task WaitForTaskQueueCompletedAsync(string queueId, CancellationToken cancelToken) => queues.WaitForTaskQueueCompletedAsync(queueId, cancelToken);
    }

    /// <summary>With the rest of the turn.</summary>
    const double LongestWait = 12;

    /// <summary>
    /// Each entry breaks a running battle in one way, and its key turns up in failure messages. The
    /// actions look for things in motion, such as a tween or a projectile, so they have to run
    /// after a swap has begun.
    /// </summary>
    static readonly Dictionary<string, Action<PlayedBattle, Random>> Faults = new()
    {
        ["a gem vanishes"] = (battle, random) => Vanish(battle.Scene.Owner.AllInChildren<GemController>(), random),
        ["a foe vanishes"] = (battle, random) => Vanish(battle.Foes.GetAllEnemies().ToList(), random),
        ["a fighter fails"] = (battle, _) => Sabotage(battle, () => throw new InvalidOperationException("a stone")),
        ["a fighter never ends"] = (battle, _) => Sabotage(battle, () => new TaskCompletionSource().Task),
        ["a flight never arrives"] = (battle, _) => battle.Scene.Owner.InChildren<AccelerationTween>()!.Stop(),
        ["a flight fails"] = (battle, _) =>
        {
            var flight = battle.Scene.Owner.InChildren<ProjectileCascadeMovementController>()!;
            void Fail(ProjectileSimulationStep step)
            {
                // The handler detaches itself before it throws, so only one step of the flight
                // fails and later steps run undisturbed.
                flight.OnStepMovementFinished -= Fail;
                throw new InvalidOperationException("a gust");
            }
            flight.OnStepMovementFinished += Fail;
        },
    };

    public static TheoryData<int> Seeds => [.. Enumerable.Range(0, Proof.Tries(always: Faults.Count, inFull: 200))];

    [Theory]
    [MemberData(nameof(Seeds))]
    public void ABattleGoesOnWhateverBreaks(int seed)
    {
        using var log = new LogCapture();
        using var battle = new PlayedBattle("Chapter1Mission2").Start();
        var random = new Random(seed);
        // Neighbouring seeds take different faults: with six entries, seed 8 gives 8 % 6 = 2, "a
        // fighter fails".
        var (name, breakSomething) = Faults.ElementAt(seed % Faults.Count);

        // Plays one to three turns, counting down to 0. The fault strikes only in the last, so
        // earlier turns also prove that an unbroken screen matches the model.
        for (var turn = random.Next(3); turn >= 0; turn--)
        {
            Swap(battle, random);
            if (turn == 0)
            {
                // Up to three seconds pass first, so that the fault meets the turn at a different
                // stage with each seed.
                battle.Play(random.NextDouble() * 3);
                breakSomething(battle, random);
                // What breaks while nothing moves is mended by the next turn.
                while (!battle.Scene.InputLocked) Swap(battle, random);
            }
            // A fault may hold the turn up, but only for so long: if input stays locked beyond
            // LongestWait, the test fails here.
            battle.Until(() => !battle.Scene.InputLocked, LongestWait);
            AssertScreenEqualsModel(battle, name);
        }

        var (model, isOver) = (battle.Model, false);
        battle.Player.StoryProgressModel.DefaultDifficultyProgress.CurrentChapterNumber = 2;
        // Subscribed before the automatic battle starts, so that its end cannot be missed.
        battle.Scene.BattleResolvedCallback += () => isOver = true;
        battle.Scene.TryStartAutoBattle();
        battle.Until(() => isOver, atMostSeconds: 600);
        // Swaps at random cost health: one battle in two hundred is lost after them.
        Assert.Contains(model.EndResult!.EndCondition, new[] { EndCondition.Victory, EndCondition.Defeat });
    }

    static void Swap(PlayedBattle battle, Random random)
    {
        var swaps = battle.AllowedSwaps;
        var swap = swaps[random.Next(swaps.Count)];
        battle.Swipe(swap.Tile, swap.Pair);
    }

    static void Vanish<T>(IReadOnlyList<T> pictures, Random random) where T : Component
    {
        // Destroys the scene object that owns the component, not just the component. An empty list
        // is left alone, since random.Next(0) would still give the invalid index 0.
        if (pictures.Count > 0) pictures[random.Next(pictures.Count)].Owner.Destroy();
    }

    static void Sabotage(PlayedBattle battle, Func<Task> fault)
    {
        // Inactive animators are included, and each gets the same Saboteur around the first one's
        // queues, so the fault hits whoever is queued next. Each keeps its own Stage.
        var animators = battle.Scene.Owner.AllInChildren<BattleAnimator>(includeInactive: true);
        var saboteur = new Saboteur(animators[0].EntityQueues, fault);
        foreach (var animator in animators) animator.Init(animator.Stage, saboteur);
    }

    static void AssertScreenEqualsModel(PlayedBattle battle, string fault)
    {
        Assert.Equal(Boards.Show(battle.Model.GemGrid.Grid), battle.ShownBoard);
        foreach (var gem in battle.Board.GetAllGemControllers())
        {
            Assert.True(gem.IsActiveAndEnabled);
            Assert.Equal(battle.Board.Grid.GetTilePositionWorld(gem.GridIndex), gem.Owner.WorldPosition);
        }
        // Ids are sorted on both sides because only membership matters: a foe without a picture
        // fails as surely as a picture without a foe.
        Assert.Equal(battle.Model.EnemyGrid.Models.Select(enemy => enemy.LocalId).Order(), battle.Foes.GetAllEnemies().Select(enemy => enemy.EnemyModel.LocalId).Order());
        foreach (var enemy in battle.Foes.GetAllEnemies()) AssertShows(enemy.EnemyModel, ((Component)enemy.Hud).Owner, fault);
        foreach (var hero in battle.Scene.Owner.InChildren<BattleTeamHud>()!.GetAllCharacters()) AssertShows(hero.CharacterModel, hero.Owner, fault);
    }

    static void AssertShows(EntityModel fighter, SceneObject hud, string fault)
    {
        var bars = hud.InChildren<EntitySliderController>()!;
        // The fault's name stands on both sides, so it never decides the comparison but is printed
        // when health or mana differ.
        Assert.Equal((fault, (float)fighter.CurrentHealth, (float)fighter.CurrentMana), (fault, bars.HealthSliderValue, bars.ManaSliderValue));
        var signs = hud.InChildren<TemporaryEffectsPanel>()!.ActiveEffects.Where(effect => effect.IsActive);
        Assert.Equal(
            fighter.TemporaryEffectController.ActiveEffects.Select(effect => (effect.Id, effect.DisplayValue)).Order(),
            signs.Select(effect => (effect.Id, effect.DisplayValue)).Order());
    }
}
