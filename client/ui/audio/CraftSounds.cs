namespace Corvel.UI;

/// <summary>Sounds that each craft has of its own, such as "SFX_HeroAbility_Ember".</summary>
public static class CraftSounds
{
    public static string Of(string sound, FactionColor craft) => sound + craft switch
    {
        FactionColor.R => "_Ember",
        FactionColor.G => "_Bramble",
        FactionColor.B => "_Tide",
        FactionColor.L => "_Dawn",
        _ => "_Dusk",
    };
}
