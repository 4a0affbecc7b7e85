namespace Corvel.Model;

public static class OrderedDictionaryExtensions
{
    /// <summary>Files the elements under their keys and keeps their order; two elements with one key are an error.</summary>
    public static OrderedDictionary<TKey, TElement> ToOrderedDictionary<TKey, TElement>(
        this IEnumerable<TElement> elements, Func<TElement, TKey> keyOf) where TKey : notnull
    {
        var dictionary = new OrderedDictionary<TKey, TElement>();
        foreach (var element in elements)
            dictionary.Add(keyOf(element), element);
        return dictionary;
    }
}
