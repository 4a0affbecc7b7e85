namespace Corvel.Model;

/// <summary>What customer support can search players by. The names are the keys of the records.</summary>
public enum SupportSearchIndexField
{
    Name = 1,
    Level = 2,
    PlayerIdHash = 3,
    ClubId = 4,
    StoryChapter = 5,
    StoryMission = 6,
    LastStartedLabBattle = 7,
    LastCompletedLabBattle = 8,
    LastStartedClubBossBattle = 9,
    LastCompletedClubBossBattle = 10,
    LastStartedPortalBattle = 11,
    LastCompletedPortalBattle = 12,
    ClubName = 13,
    ClubMemberRole = 14,
    PlayerHandle = 15,
}
