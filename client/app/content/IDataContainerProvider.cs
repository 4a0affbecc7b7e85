namespace Corvel.Common;

/// <summary>Brings a content document, wherever it comes from.</summary>
public interface IDataContainerProvider<T>
{
    Task<T> ProvideDataContainer();
}
