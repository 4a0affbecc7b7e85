namespace Corvel.Tutorial;

/// <summary>
/// What a player may do in a fight amid any lesson: halt it, leave it, look up who beats whom, or read what somebody can do. Afterwards the lesson goes on where it was.
/// </summary>
static class FightBreak
{
    public static bool Includes(IClientCommand command) => command switch
    {
        OpenPausePopupCommand or ToggleMusicClientCommand or ToggleSfxClientCommand or FleeBattleClientCommand => true,
        OpenGlossaryPopupClientCommand or ToggleGlossarySectionExpansionClientCommand or CloseGlossaryPopupClientCommand => true,
        ClosePopupCommand => PopupController.IsPopupOpen("PauseMenu", "BattleGlossary"),
        BattleEnemyHeldClientCommand or BattleCharacterHeldClientCommand or ShowAbilityTooltipClientCommand or HideAbilityTooltipClientCommand => true,
        ToggleTemporaryEffectTooltipClientCommand or CloseTemporaryEffectTooltipClientCommand => true,
        BattleEnemyClickedClientCommand or BattleCharacterClickedClientCommand => World.Find<AbilityTooltipsController>() is { AnyAbilityTooltipShown: true },
        _ => false,
    };
}
