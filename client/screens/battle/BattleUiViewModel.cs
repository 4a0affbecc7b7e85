namespace Corvel.UI.Battle;

using Corvel.Model;

/// <summary>What the buttons around a battle show.</summary>
public sealed class BattleUiViewModel : IViewModel
{
    public bool AutoBattlerPaused { get; set; } = true;
}
