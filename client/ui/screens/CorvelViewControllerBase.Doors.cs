namespace Corvel.UI;

public abstract partial class CorvelViewControllerBase
{
    const string HomeState = "MetaState";

    /// <summary>Goes through a door, or tells what opens it. Whatever popup lies over the present place closes first.</summary>
    public override async Task OpenDoor(OpenDoorClientCommand door)
    {
        if (Doors.FindLock(Player, door.FeatureUnlock, door.To) is { } closed) ShowFeatureUnlockDescription(new(closed));
        else if (!door.LeadsToState)
        {
            if (PopupController.IsPopupOpen(door.To)) return;
            await ClosePopupsAsync();
            await OpenDoorPopupAsync(door.To);
        }
        else if (Doors.LeadsToPlace(door.To))
        {
            await ClosePopupsAsync();
            await ChangeStateAsync(new(door.To, CommandStateChangeType.Route, $"{HomeState}/{door.To}"));
        }
        else
        {
            // Pages below keep what they show: a way through them would begin them anew, without it.
            await ClosePopupsAsync();
            await ChangeStateAsync(new(door.To, CommandStateChangeType.Enter));
        }
    }

    /// <summary>Popups outlive a change of state: who leaves takes them away.</summary>
    protected static async Task ClosePopupsAsync()
    {
        foreach (var popup in Popups.Visible) popup.Get<PopupController>()?.ClosePopup(null);
        while (PopupController.HideTransitionActive) await Loop.NextFrame();
    }
}
