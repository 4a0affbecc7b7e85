namespace Corvel.Model;

public static class OrderedDictionaryExtensions
{
    /// <summary>Files the elements under their keys and keeps their order; two elements with one key are an error.</summary>
    public static OrderedDictionary<TKey, TElement> ToOrderedDictionary<TKey, TElement>(
        this IEnumerable<TElement> elements, Func<TElement, TKey> keyOf) where TKey : notnull =>
        elements.ToOrderedDictionary(keyOf, element => element);

    public static OrderedDictionary<TKey, TValue> ToOrderedDictionary<TElement, TKey, TValue>(
        this IEnumerable<TElement> elements, Func<TElement, TKey> keyOf, Func<TElement, TValue> valueOf) where TKey : notnull
    {
        var dictionary = new OrderedDictionary<TKey, TValue>();
        foreach (var element in elements)
            dictionary.Add(keyOf(element), valueOf(element));
        return dictionary;
    }
}
