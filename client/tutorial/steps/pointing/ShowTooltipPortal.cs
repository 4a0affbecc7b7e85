namespace Corvel.Tutorial;

/// <summary>Lets a hand show each node behind the gate that the player can enter now.</summary>
public sealed class ShowTooltipPortal : ShowTooltip
{
    protected override IEnumerable<TutorialAnchor> Choose(IReadOnlyList<TutorialAnchor> anchors)
    {
        World.Find<PortalViewController>()?.HoldBoard();
        return anchors.Where(static anchor => anchor.Owner.Parent?.Get<DataContext>() is { ViewModelInstance: PortalMissionViewModel { Available: true } });
    }
}
