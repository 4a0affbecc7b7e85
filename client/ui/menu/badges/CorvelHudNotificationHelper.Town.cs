namespace Corvel.UI;

public sealed partial class CorvelHudNotificationHelper
{
    /// <summary>Somebody in the town has news. Each sign adds its own badge here.</summary>
    public bool HasNotificationForBrenmoorMap() =>
        HasNewsBehind("AdventureState", ShouldShowAdventureNotification)
        || HasNewsBehind("PortalState", ShouldShowPortalNotification)
        || HasNewsBehind("DruskState", ShouldShowLabNotification)
        || HasNewsBehind("BulletinBoardState", ShouldShowNotificationForBountyBoard)
        || HasNewsBehind("GamingTableState", ShouldShowNotificationForGamingTable)
        || HasNewsBehind("ClubBossState", ShouldShowClubBossNotification)
        || HasNewsBehind("ClubState", ShouldShowNotificationForSocial);

    /// <summary>What waits behind a door that is not there yet is no news.</summary>
    static bool HasNewsBehind(string to, Func<bool> badge) => Doors.LeadsSomewhere(to) && badge();
}
