namespace Corvel.UI.Brenmoor;

public sealed partial class BrenmoorViewController
{
    const string ClubRooms = "ClubState";
    const string TownHall = "ClubBossState";

    /// <summary>Whoever has no club is offered one before the club rooms, and needs one for the Town Hall.</summary>
    public override async Task OpenDoor(OpenDoorClientCommand door)
    {
        if (door.To is ClubRooms or TownHall && !Player.IsInClub && Player.IsFeatureUnlocked(door.Feature))
        {
            var answer = ShouldShowClubOnboarding ? await PromptClubOnboardingAsync() : ClubOnboardingResult.None;
            if (door.To == ClubRooms && answer == ClubOnboardingResult.ClubRequirementsNotMet) return;
            if (answer == ClubOnboardingResult.FoundOne)
            {
                await OpenStateAsyncWithParameters(["MetaState", "BrenmoorState", ClubRooms], [new(RoutingParameter, nameof(ClubViewState.Create))]);
                return;
            }
            if (door.To == TownHall && answer == ClubOnboardingResult.LookForMore) door = new() { To = ClubRooms, Feature = nameof(FeatureUnlock.Club) };
            else if (door.To == TownHall && answer != ClubOnboardingResult.ClubJoined)
            {
                await ShowErrorPopup("Club.Boss.Error.Not.Member.Title", "Club.Boss.Error.Not.Member.Description");
                return;
            }
        }
        await base.OpenDoor(door);
    }
}
