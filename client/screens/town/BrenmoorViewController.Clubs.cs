namespace Corvel.UI.Brenmoor;

public sealed partial class BrenmoorViewController
{
    const string Gate = "PortalState";
    const string ClubRooms = "ClubState";
    const string TownHall = "ClubBossState";
    const string EnragedBoss = "EnragedClubBossState";

    /// <summary>
    /// The gate has times of its own. Whoever has no club is offered one before the club rooms, and needs one for its bosses;
    /// without a game service there is only their own to found.
    /// </summary>
    public override async Task OpenDoor(OpenDoorClientCommand door)
    {
        if (door.To == Gate)
        {
            await TryRunExclusiveActionAsync(OpenPortalAsync, nameof(OpenPortalAsync));
            return;
        }
        if ((door.To == ClubRooms || RequiresBelongingToClub(door.To)) && !Player.IsInClub && Player.IsFeatureUnlocked(door.FeatureUnlock))
        {
            var answer = CommandContextStrategy.IsOffline ? ClubOnboardingResult.FoundOne
                : ShouldShowClubOnboarding ? await PromptClubOnboardingAsync()
                : ClubOnboardingResult.None;
            if (door.To == ClubRooms && answer == ClubOnboardingResult.ClubRequirementsNotMet) return;
            if (answer == ClubOnboardingResult.FoundOne)
            {
                await OpenStateAsyncWithParameters(["MetaState", "BrenmoorState", ClubRooms], [new(RoutingParameter, nameof(ClubViewState.Create))]);
                return;
            }
            if (RequiresBelongingToClub(door.To) && answer == ClubOnboardingResult.LookForMore) door = new() { To = ClubRooms, FeatureUnlock = nameof(FeatureUnlock.Club) };
            else if (RequiresBelongingToClub(door.To) && answer != ClubOnboardingResult.ClubJoined)
            {
                await ShowErrorPopup("Club.Boss.Error.Not.Member.Title", "Club.Boss.Error.Not.Member.Description");
                return;
            }
        }
        await base.OpenDoor(door);
    }

    static bool RequiresBelongingToClub(string stateId) => stateId is TownHall or EnragedBoss;
}
