namespace Corvel.Model;

/// <summary>Finds the relics that a run may offer.</summary>
public interface IRelicOptionsGenerator
{
    /// <summary>A list of its own, in the order of content.</summary>
    List<RelicDefinition> GenerateOptions(ISet<string> allowedTiers, IPortalModel portalModel, IPortalProvider portalProvider);
}

public interface IRelicOptionsGeneratorFactory
{
    IRelicOptionsGenerator CreateGenerator(IPortalModel portalModel, IPortalProvider portalProvider);
}
