namespace Corvel.Model.Club;

public sealed partial class ClubSharedModel
{
    /// <summary>Null until somebody has opened the lobby for the first time.</summary>
    public ClubBoss? Boss { get; set; }

    /// <summary>The last boss that came to its end.</summary>
    public ClubBossRecord? PreviousBossRecord { get; set; }

    public int BossTier { get; set; }

    public int ClubBossPoints { get; set; }

    public ClubBoss GetRequiredBoss() => Boss is { Status: not null } boss
        ? boss
        : throw new InvalidOperationException($"The club {Name} has no boss yet.");

    public ClubBossParticipant? GetClubBossParticipant(Guid publicId) => Boss?.GetClubBossParticipant(publicId);

    /// <summary>Lays the pay for the boss ready for everybody who fought it and is still there.</summary>
    public void GivePendingBossRewards()
    {
        var boss = GetRequiredBoss();
        for (var place = 0; place < boss.Participants.Count; place++)
        {
            var participant = boss.Participants[place];
            if (!participant.RewardClaimed && HasMember(participant.PublicId))
                GiveBossReward(boss, participant, rank: place + 1);
        }
    }

    public void RecordPreviousBoss()
    {
        var boss = GetRequiredBoss();
        PreviousBossRecord = new()
        {
            BossId = boss.Status!.Id,
            BossDefinitionId = boss.BossDefinition!.BossDefinitionId!,
            BossDefeated = boss.IsDefeated,
            BossTier = BossTier,
            BossPoints = ClubBossPoints,
        };
    }

    void GiveBossReward(ClubBoss boss, ClubBossParticipant participant, int rank)
    {
        var status = boss.Status!;
        var member = GetMember(participant.PublicId);
        member.BossReward = new()
        {
            BossId = status.Id,
            BossEnemyId = boss.BossDefinition!.BossDefinitionId!,
            Defeated = boss.IsDefeated,
            DamageRanking = rank,
            DamageDealt = participant.TotalDamage,
            BossHealth = status.Health,
            BossMaxHealth = status.MaxHealth,
            BossTier = BossTier,
            DamagePerBossHealth = boss.PlayerDamagePerBossHealth(participant.TotalDamage),
        };
        member.PreviousBossFought = status.Id;
    }
}
