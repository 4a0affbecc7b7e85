namespace Corvel.Model.Battle.Ability.Selector.Filter;

/// <summary>Narrows what a selector may choose from.</summary>
public interface ITargetFilter<TArg>
{
    /// <summary>The targets that stay, in their order. They may be produced while the caller enumerates them.</summary>
    IEnumerable<TArg> FilterTargets(IEnumerable<TArg> allTargets);

    /// <summary>Whether the last filtering imposed this entity over the selector's own choice.</summary>
    bool IsTargetOverriden(string entityLocalId);
}
