namespace Corvel.Engine;

/// <summary>Gives templates the assets they name while they are being read.</summary>
sealed class AssetResolver : IAssetResolver
{
    public static readonly AssetResolver Instance = new();

    public object? Resolve(Type type, string address)
    {
        var state = World.Current.Assets;
        foreach (var locator in state.Locators)
        {
            if (!locator.Locate(address, type, out var locations)) continue;
            if (locations[0].Data is AssetFile file) return state.Files.Load(file, AssetKinds.For(type)!);
            // From a bundle: it must have been loaded before.
            if (state.Operations.TryGetValue((locations[0].InternalId, type), out var operation) && operation.Result is { } result)
                return result;
            throw new InvalidOperationException($"\"{address}\" lies in a bundle that is not loaded yet");
        }
        return null;
    }
}
