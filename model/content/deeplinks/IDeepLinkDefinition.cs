namespace Corvel.Model.Ged;

/// <summary>A link that leads to a place in the game.</summary>
public interface IDeepLinkDefinition : IGameDataEntry
{
    string TargetStateId { get; }

    bool MasterEnabled { get; }

    string RequiredFeatureUnlock { get; }
}
