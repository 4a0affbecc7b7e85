namespace Corvel.Model.Ged;

/// <summary>Finds the offers of the radio.</summary>
public interface IRadioOfferDefinitionProvider
{
    ContentTable<RadioOfferDefinition> RadioOfferDefinitions { get; }

    RadioOfferDefinition GetRadioOfferDefinitionWithId(string id);
}
