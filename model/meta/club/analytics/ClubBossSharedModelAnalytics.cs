namespace Corvel.Model.Club.Analytics;

using System.Globalization;
using Newtonsoft.Json;

/// <summary>What is reported about a boss at the end of its day.</summary>
public static class ClubBossSharedModelAnalytics
{
    /// <summary>Must be asked before the club's tier and points move on.</summary>
    public static string CreateSummary(ClubSharedModel club, int pointGain, int pointLoss)
    {
        var boss = club.Boss;
        var participants = boss?.Participants.Select(participant => new
        {
            participant.PublicId,
            participant.IsInBattle,
            participant.BestDamage,
            participant.TotalDamage,
            participant.BattleCount,
            participant.RewardClaimed,
        });
        return ClubSharedModelAnalytics.CreateEventTreeMap(nameof(ClubBossSharedModelAnalytics),
        [
            new()
            {
                ["ClubBossDefinition"] = boss?.BossDefinition?.BossDefinitionId ?? "",
                ["ClubBossHealth"] = Format(boss?.Status?.Health ?? 0),
                ["ClubBossPoints"] = Format(club.ClubBossPoints),
                ["ClubBossTier"] = Format(club.BossTier),
                ["ClubBossMaxHealth"] = Format(boss?.Status?.MaxHealth ?? 0),
                ["ClubBossDefinitionPointGain"] = Format(pointGain),
                ["ClubBossDefinitionPointLoss"] = Format(pointLoss),
                ["ClubBossParticipants"] = JsonConvert.SerializeObject(participants),
            },
        ]);
    }

    static string Format(long number) => number.ToString(CultureInfo.InvariantCulture);
}
