namespace Corvel.Model.Ged;

/// <summary>Lists the badges of clubs.</summary>
public interface IClubBadgeDefinitionProvider
{
    IReadOnlyList<ClubBadgeDefinition> BadgeDefinitions { get; }
}
