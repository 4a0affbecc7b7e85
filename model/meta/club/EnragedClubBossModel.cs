namespace Corvel.Model.Club.EnragedClubBoss;

/// <summary>Marks a club that takes part in the fights against enraged bosses.</summary>
public sealed class EnragedClubBossModel;
