namespace Corvel.Model.Club;

/// <summary>A finished fight against the boss of a club.</summary>
public sealed record ClubBossLogEntry(Guid PublicId, long Time, long Damage);
