namespace Corvel.UI;

public abstract partial class CorvelViewControllerBase
{
    const string HomeState = "MetaState";

    /// <summary>Goes through a door, or tells what opens it. Whatever popup lies over the present place closes.</summary>
    public override async Task OpenDoor(OpenDoorClientCommand door)
    {
        if (Doors.FindLock(Player, door.FeatureUnlock, door.To) is { } closed)
        {
            ShowFeatureUnlockDescription(new(closed));
            return;
        }
        if (PopupController.IsPopupOpen(door.To)) return;
        if (Doors.LeadsToPlace(door.To))
        {
            await GoToPlaceAsync(door.To);
            return;
        }
        await ClosePopupsAsync();
        if (!door.LeadsToState) await OpenDoorPopupAsync(door.To);
        // What lies below stays as it is, with whatever it was told.
        else await ChangeStateAsync(new(door.To, CommandStateChangeType.Enter));
    }

    /// <summary>The popups hide the change below them: who leaves the market for the town does not see the place before it again.</summary>
    async Task GoToPlaceAsync(string place)
    {
        var left = Popups.Visible;
        foreach (var popup in left) popup.Owner.GetOrAdd<CanvasGroup>().Interactable = false;
        try
        {
            await ChangeStateAsync(new(place, CommandStateChangeType.Route, $"{HomeState}/{place}"));
        }
        finally
        {
            // Also where the place does not come: nobody could touch them any more.
            foreach (var popup in left)
                if (popup.IsAlive) popup.Get<PopupController>()?.ClosePopup(null);
        }
    }

    /// <summary>Popups outlive a change of state: who leaves takes them away.</summary>
    protected static async Task ClosePopupsAsync()
    {
        foreach (var popup in Popups.Visible) popup.Get<PopupController>()?.ClosePopup(null);
        while (PopupController.HideTransitionActive) await Loop.NextFrame();
    }
}
