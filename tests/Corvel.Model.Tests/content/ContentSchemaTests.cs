/*
 * Checks the JSON schema that content attributes write for a record type. The constructor lets the
 * attributes of the sample type Pie fill a JObject, and each case then picks one path from it and
 * compares the compact JSON. A last test writes the schema of two shop definitions over the same
 * object and looks for a key kept for older documents.
 */
namespace Corvel.Model.Tests.Content;

using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

public sealed class ContentSchemaTests
{
    /// <summary>
    /// The gap between the values shows that the schema lists the number of a member and not its
    /// position: Thick is '2', not '1'.
    /// </summary>
    enum Crust { Thin = 0, Thick = 2 }

    [ContentType("Pies", "Kitchen", "pies/{Id}", false)]
    [View("Newest", OrderMethod.CreateTime, descend: true)]
    sealed class Pie
    {
        /// <summary>
        /// A private field, which appears in the schema under the name given by JsonProperty.
        /// </summary>
        [Required, StringValidation("^[a-z]+$"), JsonProperty("Name")]
        string name = "";

        [NumberRange(1L, 9L), DefaultValue(3)]
        public int Slices { get; set; }

        public int Calories => Slices * name.Length;
        public FixedPoint? Weight { get; set; }

        [ArrayValidation(MinItems = 1, UniqueItems = true)]
        public List<FixedPoint>? Layers { get; set; }

        public string[]? Notes { get; set; }
        public Crust Crust { get; set; }

        [JsonIgnore]
        public bool IsEaten { get; set; }
    }

    /// <summary>
    /// xUnit creates a new instance for each case, so every case starts from an empty schema.
    /// </summary>
    readonly JObject schema = [];

    public ContentSchemaTests()
    {
        // Reflection promises no order for attributes, so they are sorted: false comes before
        // true, which puts ViewAttribute after the other writers.
        foreach (var writer in typeof(Pie).GetCustomAttributes(false).OfType<IJsonSchemaWriter>().OrderBy(writer => writer is ViewAttribute))
            writer.WriteDefinition(schema, typeof(Pie), typeof(Pie));
    }

    /// <summary>
    /// A null expectation means that the path must not exist, as for Calories, which has no setter,
    /// and IsEaten, which is ignored by JSON. Apostrophes become quotes before the comparison, so
    /// an expected text cannot contain a real apostrophe.
    /// </summary>
    [Theory]
    [InlineData("$.title", "'Pies'")]
    [InlineData("$.settings", "{'group':'Kitchen','pathTemplate':'pies/{Id}'}")]
    [InlineData("$.required", "['name']")]
    [InlineData("$.views", "[{'name':'Newest','orderMethod':'CreateTime','descend':true}]")]
    [InlineData("$.properties.Name", "{'$id':'#/properties/Name','type':'string','x-clr-type':'System.String','settings':{},'pattern':'^[a-z]+$'}")]
    [InlineData("$.properties.Slices", "{'$id':'#/properties/Slices','type':'number','x-clr-type':'System.Int32','settings':{},'min':1,'max':9,'default':3}")]
    [InlineData("$.properties.Weight.type", "'number'")]
    [InlineData("$.properties.Weight.settings", "{}")]
    [InlineData("$.properties.Layers.contains", "{'type':'number','x-clr-type':'Orlend.Sdk.Math.FixedPoint'}")]
    [InlineData("$.properties.Layers.minItems", "1")]
    [InlineData("$.properties.Notes.contains.type", "'object'")]
    [InlineData("$.properties.Crust.oneOf", "[{'const':'0','title':'Thin'},{'const':'2','title':'Thick'}]")]
    [InlineData("$.properties.Calories", null)]
    [InlineData("$.properties.IsEaten", null)]
    public void EditorsLearnWhatADocumentMayHold(string path, string? expected) =>
        Assert.Equal(expected?.Replace('\'', '"'), schema.SelectToken(path)?.ToString(Formatting.None));

    /// <summary>Older documents of the shop hold it; nothing reads it any more.</summary>
    [Theory]
    [InlineData(typeof(ShopProductDefinition))]
    [InlineData(typeof(ShopSectionDefinition))]
    public void AnOutdatedKeyIsStillKnown(Type definition)
    {
        // The schema already holds the properties of Pie, but Pie has no Rule, so a match can only
        // come from the definition written here.
        new ContentTypeAttribute().WriteDefinition(schema, definition, definition);
        Assert.NotNull(schema.SelectToken("$.properties.Rule"));
    }
}
