namespace Corvel.Benchmarks;

using System.Globalization;

/// <summary>Counts how many places of a stall hold something else than before it was filled anew.</summary>
sealed class StallWatch(string section)
{
    Dictionary<string, string>? before;
    int refills, places, changes;

    public void Look(Shopper shopper)
    {
        var now = shopper.OnSale.Where(product => product.ShopSectionId == section)
            .ToDictionary(product => product.Id, product => string.Join(',', shopper.Unpack(product).Select(item => $"{item.DefinitionId} {item.ItemAmount}")));
        if (before is not null)
        {
            refills++;
            places += now.Count;
            changes += now.Count(place => before.GetValueOrDefault(place.Key) != place.Value);
        }
        before = now;
    }

    public override string ToString() => refills == 0 ? "nothing" : string.Create(CultureInfo.InvariantCulture, $"{(double)changes / refills:0.0} of {(double)places / refills:0.#}");
}
