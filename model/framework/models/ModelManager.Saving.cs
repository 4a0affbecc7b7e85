namespace Orlend.Sdk.ModelFramework;

using System.Globalization;

public sealed partial class ModelManager
{
    public ILoadModelResult LoadPrimaryModel(ILoadModelDescription description) =>
        LoadPrimaryModel<IPrimaryModel>(description);

    public ILoadModelResult LoadPrimaryModel<T>(ILoadModelDescription description) where T : IPrimaryModel =>
        ResultOf(description, LoadPrimaryModel<T>(description.Data.Array is null ? [] : description.Data.ToArray()));

    /// <summary>
    /// Loads the player, or makes a new one when there is no data. Gives the bytes to store when they differ from the data.
    /// </summary>
    public byte[]? LoadPrimaryModel<T>(byte[] data) where T : IPrimaryModel
    {
        _lastCommandTime = _timeProvider.GetUtcNow().ToUnixTimeMilliseconds();
        if (data.Length == 0) return CreateNewPlayer();

        var envelope = ModelEnvelope.Load(data, typeof(T));
        var migrated = Migrate(envelope);
        var captured = _serializer.DeserializeAndCapture(envelope.Payload);
        Primary = _filters.Aggregate(
            (IPrimaryModel)Expect<T>(captured), (model, filter) => filter.FilterPrimaryModelLoad(model));
        _models = new ModelStore<IModel>(Primary, useNegativeRefIds: false);
        ProcessCapturedModels(captured, allowModels: true, allowDeferredResolve: true);
        return migrated ? SaveMigrated(envelope) : null;
    }

    public ILoadModelResult LoadPrivateModel(ILoadModelDescription description) =>
        ResultOf(description, LoadDynamicModel(description.Data.ToArray()));

    /// <summary>Loads a model that the player's models refer to but that is saved apart.</summary>
    public byte[]? LoadDynamicModel(byte[] data)
    {
        var envelope = ModelEnvelope.Load(data, null);
        var migrated = Migrate(envelope);
        var captured = _serializer.DeserializeAndCapture(envelope.Payload);
        var model = Expect<IModel>(captured);
        foreach (var filter in _filters)
            model = filter.FilterModelLoad(model, model.RefId);
        var reference = _dynamicRefs[model.RefId];
        ProcessCapturedModels(captured, allowModels: true, allowDeferredResolve: true);
        // Last: what is refused, as a second copy is, must not take the place of the one that the player goes on with.
        reference.Attach(model);
        return migrated ? SaveMigrated(envelope) : null;
    }

    /// <summary>The version to which the migrations of the model type lead; saved data carries it.</summary>
    public string GetCurrentDataVersion(Type modelType) =>
        ModelMigrationService.GetCurrentModelVersion(modelType, log: null).ToString();

    /// <summary>For what changes without a command: the next save takes it along.</summary>
    public void MarkChanged() => _modelsDirty = true;

    /// <summary>Writes the player and every dynamic model loaded in this session, if anything changed since the last time.</summary>
    public void SaveModels(ISaveContext context)
    {
        var log = context.LoggingService;
        if (!_modelsDirty)
        {
            log.Trace(() => "Models not marked dirty, save skipped");
            return;
        }
        var notified = new List<INotifySave>();

        var primary = _filters.Aggregate(Primary, (model, filter) => filter.FilterPrimaryModelSave(model));
        Save(primary, "primary model", context.SaveModel, notified, log);

        foreach (var (refId, reference) in _dynamicRefs)
        {
            var model = _filters.Aggregate(
                reference.GetObject(), (previous, filter) => filter.FilterModelSave(previous, refId));
            if (model is null) continue;
            var id = refId.ToString(CultureInfo.InvariantCulture);
            Save(model, $"dynamic model {id}", data => context.SaveModel(id, data), notified, log);
        }

        _modelsDirty = false;
        foreach (var model in notified)
            model.AfterAllModelsSaved();
        log.Trace(() => "SaveModels completed");
    }

    byte[] CreateNewPlayer()
    {
        Primary = _createPrimaryModel();
        _models = new ModelStore<IModel>(Primary, useNegativeRefIds: false);
        RegisterModel(Primary);
        _modelsDirty = true;
        return Pack(Primary);
    }

    bool Migrate(ModelEnvelope envelope)
    {
        // Data from before the envelope names its type only inside the payload.
        if (envelope.IsLegacyData && (envelope.ModelType is null || envelope.ModelType == typeof(IPrimaryModel)))
            envelope.ModelType = _serializer.ExtractType(envelope.Payload);
        return _modelMigrationService?.MigrateIfNeeded(envelope) ?? false;
    }

    byte[] SaveMigrated(ModelEnvelope envelope)
    {
        _modelsDirty = true;
        return envelope.Save();
    }

    void Save(IModel model, string role, Action<byte[]> write, List<INotifySave> notified, ILoggingService log)
    {
        var notify = model as INotifySave;
        notify?.BeforeSaved();
        write(Pack(model));
        log.Trace(() => $"Saved {role} of type {model.GetType().FullName}, " +
            $"data version {GetCurrentDataVersion(model.GetType())}");
        notify?.AfterSaved();
        if (notify is not null) notified.Add(notify);
    }

    byte[] Pack(IModel model) =>
        ModelEnvelope.Save(model.GetType(), GetCurrentDataVersion(model.GetType()), _serializer.SerializeWithType(model));

    static PrivateLoadModelResult ResultOf(ILoadModelDescription description, byte[]? changed) =>
        changed is null ? new PrivateLoadModelResult(description.Data) : new PrivateLoadModelResult(changed);

    sealed record PrivateLoadModelResult(ArraySegment<byte> Data) : ILoadModelResult;
}
