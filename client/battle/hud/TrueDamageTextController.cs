/*
 * Shows damage that takes no notice of factions or of the target's health. InitText starts a
 * number and RefreshText adds later hits to it; both set the value first and then dress the text
 * in its own title, splat and letters.
 */
namespace Corvel.Battle.HUD;

/// <summary>Damage that no armour stops, from poison or thorns. It has a colour and a title of its own.</summary>
public sealed class TrueDamageTextController : DamageTextController
{
    [Setting] Color _splatColor = Color.White;
    [Setting] Color _underlayColor = Color.White;
    [Setting] Texture _texture = null!;
    [Setting] string _titleLocalizationKey = "k3v.Damage.Poison";

    public override void InitText(FixedPoint maxHealth, FixedPoint damageDealt, FactionColor attackingFaction, FactionAdvantage factionAdvantage, bool enemy)
    {
        CurrentValue = (int)damageDealt;
        Owner.LocalScale = OriginalScale;
        Dress();
        CloseRefreshGate();
    }

    public override void RefreshText(FixedPoint additionalDamageDealt, FactionColor attackingFaction, FactionAdvantage factionAdvantage, bool enemy)
    {
        // Each hit is made whole before it is added, so fractions never build up over several
        // hits. Hits of 7 and 5 show 12.
        CurrentValue += (int)additionalDamageDealt;
        CurrentEffectLifetimeLeft = OriginalEffectLifetime;
        Dress();
        // A refresh that comes while animation is not allowed ends here, with the sum, the
        // lifetime and the look already renewed; only the punch is left out.
        if (!AllowRefreshAnimation) return;
        StopFading();
        Punch();
        CloseRefreshGate();
    }

    void Dress()
    {
        if (TitleText is not null)
        {
            TitleText.Owner.SetActive(true);
            TitleText.Value = LocalizationProvider.Get(_titleLocalizationKey);
        }
        ShowSplat(_splatColor);
        SetLetters(_texture, _underlayColor);
    }
}
