namespace Corvel.Common.Shop;

using System.Text;

/// <summary>The shop that was installed with the game.</summary>
public sealed class ResourceShopDataContainerProvider : IDataContainerProvider<ShopDataContainer>
{
    const string ResourceName = "ShopData";

    public async Task<ShopDataContainer> ProvideDataContainer()
    {
        var text = await Resources.LoadAsync<string>(ResourceName)
            ?? throw new FileNotFoundException($"No shop was installed with the game: there is no text \"{ResourceName}\".");
        var shop = await Task.Run(() => new JsonSerializer().Deserialize<ShopDataContainer>(Encoding.UTF8.GetBytes(text)))
            ?? throw new InvalidDataException($"The text \"{ResourceName}\" holds no shop.");
        shop.Initialize();
        return shop;
    }
}
