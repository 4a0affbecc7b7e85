/*
 * Ties a portal to its opening time, in Unix milliseconds, and to the rules for the relics its
 * runs may offer.
 */
namespace Corvel.Model.Ged;

/// <summary>When a portal is open, both moments included.</summary>
[ContentType("PortalSchedule", "Portal", "{ContentType}", true)]
public sealed class PortalScheduleDefinition : IGameDataEntry
{
    public string Id { get; init; } = null!;

    public string PortalId { get; init; } = null!;

    [SerialNumberTimestamp]
    [NumberRange(1577829600000, 2524600800000)]
    public long StartDate { get; init; }

    [SerialNumberTimestamp]
    [NumberRange(1577829600000, 2524600800000)]
    public long EndDate { get; init; }

    /// <summary>Limits the relics that runs may offer.</summary>
    public string? RelicsPoolTags { get; init; }

    public RelicOptionsFilterType RelicOptions { get; init; }

    public override string ToString() =>
        $"Id:{Id} PortalId:{PortalId}\nStarts:{Describe(StartDate)}\nEnds:{Describe(EndDate)}";

    /// <summary>
    /// Writes the long date and the long time in the current culture, so the text is meant for
    /// reading and not for parsing back.
    /// </summary>
    static string Describe(long unixMilliseconds)
    {
        var moment = unixMilliseconds.FromUnixTimeMilliseconds();
        return $"{moment:D}-{moment:T}";
    }
}
