namespace Corvel.Model.Adventure;

/// <summary>A place on the map of a campaign.</summary>
public interface IAdventureNode
{
    IStepSequence<AdventureNodeStep> NodeSteps { get; }
}
