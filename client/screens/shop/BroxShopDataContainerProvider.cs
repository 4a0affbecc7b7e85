namespace Corvel.Common.Shop;

/// <summary>The shop as the game service sent it; its document is loaded at start-up.</summary>
public sealed class BroxShopDataContainerProvider(CommandPipeline commandPipeline) : IDataContainerProvider<ShopDataContainer>
{
    public Task<ShopDataContainer> ProvideDataContainer() =>
        Task.FromResult(commandPipeline.GetShopData());
}
