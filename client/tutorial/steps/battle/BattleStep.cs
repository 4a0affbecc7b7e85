namespace Corvel.Tutorial;

/// <summary>Waits for something in a fight. When the fight is over, or was left, the run ends.</summary>
public abstract class BattleStep : TutorialStepBase
{
    internal static bool IsOver => Scene is not { HasBattleEnded: false };

    /// <summary>Until its last blow has been seen; the player has done with it before.</summary>
    internal static IReadOnlyBattleModel? Battle => Scene?.Battle;

    protected static BattleSceneSetup? Scene => World.Find<BattleSceneSetup>();

    public sealed override async Task ExecuteAsync(CancellationToken token)
    {
        var scene = Scene ?? throw new TutorialOverException("there is no fight");
        var happened = false;
        Follow(scene, OnEvent, listens: true);
        try
        {
            await WaitAsync(() => happened || HasHappened(scene) || !scene.IsAlive || scene.HasBattleEnded, token);
            if (!happened && !HasHappened(scene) && !IsExiting) throw new TutorialOverException("the fight is over");
        }
        finally
        {
            Follow(scene, OnEvent, listens: false);
        }

        void OnEvent() => happened |= IsReached();
    }

    /// <summary>Begins or ends to listen to the event after which the step asks <see cref="IsReached"/>.</summary>
    protected abstract void Follow(BattleSceneSetup scene, Action onEvent, bool listens);

    protected virtual bool IsReached() => true;

    /// <summary>Without any event.</summary>
    protected virtual bool HasHappened(BattleSceneSetup scene) => false;
}
