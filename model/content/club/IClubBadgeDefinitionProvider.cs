namespace Corvel.Model.Ged;

/// <summary>Lists the badges of clubs.</summary>
public interface IClubBadgeDefinitionProvider
{
    ContentTable<ClubBadgeDefinition> BadgeDefinitions { get; }
}
