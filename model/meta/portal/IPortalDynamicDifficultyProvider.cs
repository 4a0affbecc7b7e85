namespace Corvel.Model;

/// <summary>Tells how hard the portal is for a level of heroes, and what it pays.</summary>
public interface IPortalDynamicDifficultyProvider
{
    PortalDynamicDifficultyDefinition GetDynamicDifficultyDefinition(int averageHeroLevel);
}
