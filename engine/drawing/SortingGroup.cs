namespace Corvel.Engine;

/// <summary>Draws everything below its object together, so that nothing else comes between.</summary>
public sealed class SortingGroup : SortedThing
{
    protected override void OnEnabled() => Stage.Current.GroupsChanged();

    protected override void OnDisabled() => Stage.Current.GroupsChanged();
}
