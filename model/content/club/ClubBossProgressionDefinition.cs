namespace Corvel.Model.Ged;

/// <summary>A tier of the club boss: from how many points it counts, and what a victory or a defeat does to them.</summary>
[ContentType("ClubBossProgression", "Club", "{ContentType}", true)]
[View("Club boss progression", [nameof(Id)])]
public sealed class ClubBossProgressionDefinition : IGameDataEntry
{
    public ClubBossProgressionDefinition()
    {
    }

    public ClubBossProgressionDefinition(
        string id, int clubBossTier, int requiredPoints, int pointGain, int pointLoss, string clubBossPool)
    {
        Id = id;
        ClubBossTier = clubBossTier;
        RequiredPoints = requiredPoints;
        PointGain = pointGain;
        PointLoss = pointLoss;
        ClubBossPool = clubBossPool;
    }

    [Required]
    [StringValidation(@"^\w+\d+$")]
    public string Id { get; init; } = null!;

    [NumberRange(1, int.MaxValue)]
    [DefaultValue(1)]
    public int ClubBossTier { get; init; }

    [NumberRange(0, int.MaxValue)]
    [DefaultValue(1)]
    public int RequiredPoints { get; init; }

    [NumberRange(1, int.MaxValue)]
    [DefaultValue(1)]
    public int PointGain { get; init; }

    [NumberRange(0, int.MaxValue)]
    [DefaultValue(1)]
    public int PointLoss { get; init; }

    /// <summary>The <see cref="ClubBossDefinition"/> that the tier fights.</summary>
    public string ClubBossPool { get; init; } = null!;

    public string GetClubBossId() => ClubBossPool;
}
