/*
 * Checks the attributes that describe content records, both by calling them directly and by
 * letting reflection or Newtonsoft.Json find them on small private records. Rules are compared
 * through the text that Validate returns, where null means the value passed. The nested records
 * are fixtures: one has a number without a range for the type check to report, the other routes an
 * array through NestedJsonConverter.
 */
namespace Corvel.Model.Tests.Content;

using Newtonsoft.Json;

public sealed class AnnotationTests
{
    /// <summary>
    /// Limits given as whole numbers are compared with a whole value: 10.5 counts as 10 and passes
    /// a maximum of 10, while 11.5 counts as 12 and fails.
    /// </summary>
    [Fact]
    public void ValuesAreJudgedByTheRulesOfTheirMember()
    {
        (IContentValidator Rule, object? Value, string? Expected)[] cases =
        [
            (new NumberRangeAttribute(0, 10), 11, "Value may not be greater than 10"),
            (new NumberRangeAttribute(0, 10), new FixedPoint(10.9), null),
            (new NumberRangeAttribute(0, 10), 10.5, null), // halves go to the even neighbour
            (new NumberRangeAttribute(0, 10), 11.5, "Value may not be greater than 10"),
            (new NumberRangeAttribute(0.0, 1.0), 2, "Value may not be greater than 1"),
            (new NumberRangeAttribute(0.0, 1.0), new FixedPoint(-0.5), "Value may not be less than 0"),
            (new NumberRangeAttribute(), "7", "Value must be numeric type"),
            (new StringValidationAttribute("^a+$") { MaxLength = 3 }, "aaaaaaaaaa", null),
            (new StringValidationAttribute("^a+$"), "b", "Value does not match regular expression ^a+$"),
            (new StringValidationAttribute(2, 3), "a", "Length must be at least 2"),
            (new ArrayValidationAttribute { UniqueItems = true }, new[] { "a", "a" }, "Array must have unique items"),
            (new ArrayValidationAttribute { MinItems = 1 }, Array.Empty<int>(), "Array must have at least 1 items"),
            (new RequiredAttribute(), null, "String value required"),
            (new RequiredAttribute(), "", "Value is null or empty"),
        ];
        Assert.All(cases, each => Assert.Equal(each.Expected, each.Rule.Validate(each.Value)));
    }

    [Fact]
    public void NumbersWithoutARangeAreReported()
    {
        // Assert.Single also proves that Fraction is not reported, although it is a FixedPoint
        // without a range.
        var missing = Assert.Single(ContentTypeAttribute.Validate(typeof(RecordWithAnUnboundedNumber)));
        Assert.Equal("Unbounded", missing.Member.Name);
        Assert.Equal(typeof(NumberRangeAttribute), missing.AttributeType);
    }

    [Fact]
    public void OnlyListsOfRecordsWithIdsCanBeMerged() =>
        Assert.Throws<InvalidOperationException>(() => new GameDataEntryCollectionAttribute(typeof(string)));

    /// <summary>
    /// The second case holds the array as a JSON string, which the converter must parse again to
    /// reach the same two numbers.
    /// </summary>
    [Theory]
    [InlineData("{'Numbers': [1, 2]}")]
    [InlineData("{'Numbers': '[1, 2]'}")]
    public void AStructureMayStandInsideAText(string json) =>
        Assert.Equal([1, 2], JsonConvert.DeserializeObject<RecordWithNestedNumbers>(json)!.Numbers);

    sealed class RecordWithAnUnboundedNumber
    {
        [NumberRange(0, 1)]
        public int Bounded { get; set; }

        /// <summary>
        /// Must stay without a range, since it is the one finding that the test expects.
        /// </summary>
        public int Unbounded { get; set; }

        public FixedPoint Fraction { get; set; }
    }

    sealed class RecordWithNestedNumbers
    {
        [JsonConverter(typeof(NestedJsonConverter))]
        public int[] Numbers { get; set; } = [];
    }
}
