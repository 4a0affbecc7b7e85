namespace Corvel.Tutorial;

/// <summary>
/// Waits until the hero <c>Param1</c> can use the ability. A blow that hits too well charges less: its last gems find no foe any more.
/// </summary>
public sealed class WaitForAbilityReady : BattleStep
{
    protected override void Follow(BattleSceneSetup scene, Action onEvent, bool listens)
    {
    }

    protected override bool HasHappened(BattleSceneSetup scene) =>
        !scene.InputLocked && World.Find<BattleTeamHud>()!.GetAllCharactersList().Any(hud => hud.CharacterModel.Id == Param1 && hud.IsFullManaShown);
}
