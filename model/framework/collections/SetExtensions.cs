/*
 * Wraps a set for reading only, without copying its elements.
 */
namespace Corvel.Model;

public static class SetExtensions
{
    public static ReadOnlySet<T> AsReadOnly<T>(this ISet<T> set) => new(set);
}
