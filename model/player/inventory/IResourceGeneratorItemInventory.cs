namespace Corvel.Model;

public interface IResourceGeneratorItemInventory
{
    IEnumerable<IResourceGeneratorItem> ResourceGeneratorItems { get; }

    long GetGeneratorItemAmount(string generatorItemId);
}
