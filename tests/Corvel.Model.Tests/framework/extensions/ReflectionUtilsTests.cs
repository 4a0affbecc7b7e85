/*
 * Checks that a type is matched against an open generic type whether it is that type, derives from
 * it or implements it.
 */
namespace Corvel.Model.Tests.Framework;

public sealed class ReflectionUtilsTests
{
    [Theory]
    [InlineData(typeof(Dictionary<string, int>), typeof(Dictionary<,>), true)]
    [InlineData(typeof(PriceList), typeof(Dictionary<,>), true)]
    [InlineData(typeof(PriceList), typeof(IReadOnlyDictionary<,>), true)]
    [InlineData(typeof(IReadOnlyList<int>), typeof(IEnumerable<>), true)]
    [InlineData(typeof(PriceList), typeof(IList<>), false)]
    [InlineData(typeof(int), typeof(Dictionary<,>), false)]
    public void AnyFormOfAGenericTypeCounts(Type given, Type generic, bool expected) =>
        Assert.Equal(expected, ReflectionUtils.IsAssignableToGenericType(given, generic));

    /// <summary>
    /// Not generic itself, so a match must be found through its base class and that class's
    /// interfaces.
    /// </summary>
    sealed class PriceList : Dictionary<string, int>;
}
