namespace Corvel.Tutorial;

/// <summary>Waits until a move, and everybody's answer to it, has been seen.</summary>
public class WaitForTurnAnimated : BattleStep
{
    protected override void Follow(BattleSceneSetup scene, Action onEvent, bool listens)
    {
        if (listens) scene.ModelAndViewChangeEnded += onEvent;
        else scene.ModelAndViewChangeEnded -= onEvent;
    }
}
