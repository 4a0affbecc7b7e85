namespace Corvel.Battle.HUD;

/// <summary>How much a fighter has recovered.</summary>
public sealed class HealingTextController : NumericTextEffectController
{
    [Setting] Color _healingColor = new(0, 1, 0);

    public override void InitText(FixedPoint maxHealth, FixedPoint healingDealt, FactionColor sourceFaction, FactionAdvantage factionAdvantage, bool enemy)
    {
        base.InitText(maxHealth, healingDealt, sourceFaction, factionAdvantage, enemy);
        TitleText?.Value = LocalizationProvider.Get("k3v.Heal");
        SetLetters(AssetManager.GetHealGradient(), _healingColor);
    }
}
