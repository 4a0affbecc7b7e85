namespace Corvel.Tutorial;

/// <summary>Waits until the player may make the first move.</summary>
public sealed class WaitForBattleStarted : BattleStep
{
    protected override void Follow(BattleSceneSetup scene, Action onEvent, bool listens)
    {
        if (listens) scene.BattleStarted += onEvent;
        else scene.BattleStarted -= onEvent;
    }

    protected override bool HasHappened(BattleSceneSetup scene) => scene.HasBattleStarted;
}
