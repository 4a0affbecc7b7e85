namespace Corvel.UI.Battle;

/// <summary>What the buttons around a battle show.</summary>
public sealed class BattleUiViewModel : IViewModel
{
    public bool AutoBattlerPaused { get; set; } = true;
}
