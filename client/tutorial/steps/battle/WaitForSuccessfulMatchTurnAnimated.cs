namespace Corvel.Tutorial;

/// <summary>Waits until a swap with a match has been seen, or until the player looks at the popup that <c>Param1</c> names.</summary>
public sealed class WaitForSuccessfulMatchTurnAnimated : BattleStep
{
    protected override void Follow(BattleSceneSetup scene, Action onEvent, bool listens)
    {
        if (listens) scene.SuccessfulMatchTurnAnimated += onEvent;
        else scene.SuccessfulMatchTurnAnimated -= onEvent;
    }

    protected override bool HasHappened(BattleSceneSetup scene) => Param1.Length > 0 && PopupController.IsPopupOpen(Param1);
}
