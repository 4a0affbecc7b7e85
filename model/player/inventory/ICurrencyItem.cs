namespace Corvel.Model;

/// <summary>An amount of a currency.</summary>
public interface ICurrencyItem
{
    long Amount { get; }
}
