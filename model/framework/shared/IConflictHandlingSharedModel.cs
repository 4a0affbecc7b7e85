namespace Orlend.Sdk.ModelFramework;

/// <summary>A shared model that decides itself about commands which name nested models that it no longer holds.</summary>
public interface IConflictHandlingSharedModel
{
    /// <summary>True lets the command run with the reference unattached.</summary>
    bool HandleUnknownModelRef(ISharedCommand? command, IModelRef modelRef);
}
