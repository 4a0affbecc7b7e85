namespace Corvel.Battle.Ability.Animation;

using Corvel.Battle.HUD;

/// <summary>The views of a battle, for those who move them.</summary>
public sealed class BattleStage : Component
{
    public HUD Hud { get; set; } = null!;

    public BattleTeamHud Team { get; set; } = null!;

    public CombatEnemyGrid Enemies { get; set; } = null!;

    public GemGridController Gems { get; set; } = null!;

    public ProjectileCascadeStep GemProjectiles { get; set; } = null!;
}
