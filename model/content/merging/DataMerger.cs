/*
 * Builds a single T out of many by reflection over its collection fields. The constructor finds
 * and checks those fields, Merge copies records into them part by part, ApplyPatches overwrites
 * single members of the merged records, and GetResult hands the container out and closes the
 * merger. Call them in that order: patches reach only records that are already merged, and after
 * GetResult both other steps throw. The fields, the known ids and the result are shared state
 * without any lock.
 */
namespace Orlend.Sdk.ContentManagement;

using System.Collections;
using System.Reflection;
using System.Text;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

/// <summary>
/// Folds the parts of a document into one container, record by record, and then applies all data patches once.
/// A record of a later part replaces the earlier one with its id and keeps that one's place.
/// </summary>
public sealed class DataMerger<T> where T : class, new()
{
    /// <summary>
    /// NonPublic brings in the private fields behind auto-properties, which is how a collection
    /// declared as a property is found.
    /// </summary>
    const BindingFlags MemberLookupFlags = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic;

    readonly T _result = new();
    /// <summary>
    /// Maps a record's runtime type and id to its index in the merged list. The indexes stay right
    /// because records are only appended or replaced in place, never removed or sorted.
    /// </summary>
    readonly TwoLevelDictionary<Type, string, int> _knownIds = new();
    /// <summary>
    /// Compares by reference, so merging one instance twice is refused while two equal parts are
    /// accepted.
    /// </summary>
    readonly HashSet<T> _usedSources = new(ReferenceEqualityComparer.Instance);
    /// <summary>
    /// The key is the simple name of the record type, the same name by which a replacement gives
    /// its TargetType.
    /// </summary>
    readonly OrderedDictionary<string, FieldInfo> _fieldsByContentType = [];
    readonly TwoLevelDictionary<Type, string, MemberInfo> _fieldsByItemType = new();
    bool _patchesApplied;
    bool _consumed;

    public DataMerger()
    {
        foreach (var field in typeof(T).GetFields(MemberLookupFlags))
        {
            // The field's own type decides first and the attribute is asked second; a field for
            // which neither names a record type is not merged at all.
            if ((ContentTables.RecordsOf(field.FieldType) ?? field.GetAttribute<GameDataEntryCollectionAttribute>()?.Type) is { } recordType)
                AddCollection(field, recordType);
        }
    }

    /// <summary>Reads the parts of the document. What has parts of its own in a patch is read so, too.</summary>
    public Func<byte[], List<T>> Read { get; init; } = new Serializers.JsonSerializer().DeserializeList<T>;

    /// <summary>
    /// Records are not copied: the result holds the source's own objects, so a patch applied later
    /// changes those as well.
    /// </summary>
    public void Merge(T source)
    {
        if (_consumed)
            throw new InvalidOperationException("The result object was already consumed with GetResult(), further merging is not allowed.");
        if (_usedSources.Contains(source))
            throw new InvalidOperationException("The source item has already been merged to the result");
        foreach (var field in _fieldsByContentType.Values)
        {
            // A part that leaves a collection out has null here and adds nothing.
            if (field.GetValue(source) is not IList records) continue;
            if (field.GetValue(_result) is not IList merged)
                field.SetValue(_result, merged = (IList)Activator.CreateInstance(field.FieldType)!);
            foreach (IGameDataEntry record in records)
                MergeRecord(record, merged, field);
        }
        _usedSources.Add(source);
    }

    /// <summary>Returns how many values were replaced.</summary>
    public int ApplyPatches(params DataPatch[] patches) => ApplyPatches((IEnumerable<DataPatch>)patches);

    /// <inheritdoc cref="ApplyPatches(DataPatch[])"/>
    public int ApplyPatches(IEnumerable<DataPatch> patches)
    {
        if (_consumed)
            throw new InvalidOperationException("The result object was already consumed with GetResult(), applying patches is not allowed.");
        if (_patchesApplied) throw new InvalidOperationException("Data patches must be all applied at one call");
        ArgumentNullException.ThrowIfNull(patches);

        var replaced = 0;
        // Replacements compete only within one record type, so each type is handled by itself.
        foreach (var ofType in patches.SelectMany(patch => patch.GetReplacements()).GroupBy(replacement => replacement.TargetType))
        {
            // The sort is stable: with priorities 5, 1, 5 on the same field and id, the second 5
            // runs last and its value stands.
            var ascending = ofType.OrderBy(replacement => replacement.Priority).ToArray();
            for (var i = 0; i < ascending.Length; i++)
                replaced += ApplyReplacement(ascending[i], ascending.AsSpan(i + 1));
        }
        _patchesApplied = true;
        return replaced;
    }

    /// <summary>
    /// May be called again and returns the same instance, but the first call already ends merging
    /// and patching.
    /// </summary>
    public T GetResult()
    {
        _consumed = true;
        return _result;
    }

    /// <summary>
    /// Runs from the constructor, so a container with a badly declared collection fails before any
    /// data is read.
    /// </summary>
    void AddCollection(FieldInfo field, Type recordType)
    {
        var place = $"{typeof(T).Name}.{field.Name}";
        if (_fieldsByContentType.ContainsKey(recordType.Name))
            throw new InvalidOperationException($"{typeof(T).Name} defines multiple game data entry collections for content type {recordType.Name}");
        if (!field.FieldType.IsAssignableTo(typeof(IList)))
            throw new InvalidOperationException($"{place} must be assignable from IList");
        if (!field.FieldType.IsGenericType || field.FieldType.GetGenericArguments()[0] != recordType)
            throw new InvalidOperationException(
                $"The generic type argument of {place} must be the same as in GameDataEntryCollectionAttribute ({recordType.Name})");
        _fieldsByContentType.Add(recordType.Name, field);
    }

    void MergeRecord(IGameDataEntry record, IList merged, FieldInfo field)
    {
        if (string.IsNullOrEmpty(record.Id))
            throw new InvalidOperationException($"Received item with null or empty Id in list {NameOf(field)}");
        // With a and b merged, a later a goes to index 0 and the order stays a, b. A new id is
        // appended, and Add returns the index to remember.
        if (_knownIds.TryGetValue(record.GetType(), record.Id, out var position))
            merged[position] = record;
        else
            _knownIds.AddOrUpdate(record.GetType(), record.Id, merged.Add(record));
    }

    /// <summary>The field behind a property bears that one's name between angle brackets.</summary>
    static string NameOf(FieldInfo field) => field.Name.Split('<', '>') is [_, var property, _] ? property : field.Name;

    /// <summary>Leaves a value alone when a later replacement will set it: replacements never add up.</summary>
    int ApplyReplacement(IValueReplacement replacement, ReadOnlySpan<IValueReplacement> higherPriority)
    {
        if (!_fieldsByContentType.TryGetValue(replacement.TargetType, out var field)
            || field.GetValue(_result) is not IList { Count: > 0 } records)
            return 0;

        // The first record's type stands for the whole list. An unknown field throws here even if
        // no id would match.
        var member = FindMember(records[0]!.GetType(), replacement.Field);
        var replaced = 0;
        for (var i = 0; i < records.Count; i++)
        {
            var record = (IGameDataEntry)records[i]!;
            if (!replacement.IsMatch(record.Id) || IsReplacedLater(record.Id, replacement.Field, higherPriority))
                continue;
            try
            {
                SetValue(member, record, replacement);
            }
            catch (Exception exception)
            {
                throw new InvalidOperationException(
                    $"The data patch for {replacement.Field} of {replacement.TargetType} {record.Id} cannot be applied: {exception.GetBaseException().Message}", exception);
            }
            // Needed if records are structs: the cast above made a boxed copy, and only this puts
            // the changed copy back.
            records[i] = record;
            replaced++;
        }
        return replaced;
    }

    static bool IsReplacedLater(string id, string field, ReadOnlySpan<IValueReplacement> higherPriority)
    {
        foreach (var replacement in higherPriority)
        {
            if (replacement.Field == field && replacement.IsMatch(id)) return true;
        }
        return false;
    }

    /// <summary>
    /// A simple value comes from the replacement, which is given the old one to work from. A value
    /// with parts is taken as JSON and goes through Read, so that it is parsed just as in a
    /// document.
    /// </summary>
    void SetValue(MemberInfo member, IGameDataEntry record, IValueReplacement replacement)
    {
        var type = member is FieldInfo field ? field.FieldType : ((PropertyInfo)member).PropertyType;
        var old = GetValue(member, record);
        var value = HasParts(type)
            ? GetValue(member, ReadAlone(replacement.TargetType, record.Id, replacement.Field, (JToken)replacement.GetReplacementValue(old, typeof(JToken))!))
            : replacement.GetReplacementValue(old, type);
        if (member is FieldInfo target) target.SetValue(record, value);
        else ((PropertyInfo)member).SetValue(record, value);
    }

    /// <summary>As if nothing else were written in the record.</summary>
    object ReadAlone(string recordType, string id, string field, JToken value)
    {
        // For type Hero, id h1 and field Stats this writes {"Hero":[{"Id":"h1","Stats":...}]}. The
        // caller takes just the one member from the record that comes back.
        var document = new JObject { [recordType] = new JArray(new JObject { ["Id"] = id, [field] = value }) };
        var part = Read(Encoding.UTF8.GetBytes(document.ToString(Formatting.None)))[0];
        return ((IList)_fieldsByContentType[recordType].GetValue(part)!)[0]!;
    }

    static object? GetValue(MemberInfo member, object record) =>
        member is FieldInfo field ? field.GetValue(record) : ((PropertyInfo)member).GetValue(record);

    /// <summary>
    /// FixedPoint is a struct but is written as a single value, so it is named as an exception.
    /// </summary>
    static bool HasParts(Type type) => !type.IsPrimitive && !type.IsEnum && type != typeof(string) && type != typeof(FixedPoint);

    /// <summary>
    /// Members are scanned once per record type, on the first patch that needs them.
    /// </summary>
    MemberInfo FindMember(Type recordType, string name)
    {
        if (!_fieldsByItemType.ContainsKey(recordType)) ScanFields(recordType);
        return _fieldsByItemType.Get(recordType, name)
            ?? throw new InvalidOperationException($"Data field {name} does not have a corresponding definition in type {recordType.FullName}");
    }

    /// <summary>Lists the members by the names that documents use. A name given by annotation wins over a member's own.</summary>
    void ScanFields(Type recordType)
    {
        var annotated = new HashSet<string>();
        foreach (var member in recordType.GetMembers(MemberLookupFlags))
        {
            // Methods and properties without a setter are passed over, since a patch could not set
            // them.
            if (member is not (FieldInfo or PropertyInfo { CanWrite: true })) continue;
            var annotation = member.GetAttribute<JsonPropertyAttribute>();
            var name = annotation?.PropertyName ?? member.Name;
            if (annotation is not null && !annotated.Add(name))
                throw new InvalidOperationException($"Duplicate JsonProperty name {name}\u00A0in type {recordType.FullName}.");
            // Reflection may list members in any order: an annotated one overwrites a plain one of
            // that name, and a plain one that comes later is skipped.
            if (annotation is not null || !annotated.Contains(name))
                _fieldsByItemType.AddOrUpdate(recordType, name, member);
        }
    }
}
