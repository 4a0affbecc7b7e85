namespace Corvel.Tutorial;

/// <summary>Waits until a swap with a match has been seen.</summary>
public sealed class WaitForSuccessfulMatchTurnAnimated : BattleStep
{
    protected override void Follow(BattleSceneSetup scene, Action onEvent, bool listens)
    {
        if (listens) scene.SuccessfulMatchTurnAnimated += onEvent;
        else scene.SuccessfulMatchTurnAnimated -= onEvent;
    }
}
