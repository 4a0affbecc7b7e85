namespace Corvel.UI;

/// <summary>A view model that tells how the scene object that shows it is called, so that people find it in a tree of rows.</summary>
public interface IHierarchyNameProvider
{
    string GetNameForHierarchy();
}
