namespace Quillmere.Engine;

/// <summary>The live components that want one phase of the frame, in step order; changing it during a pass is safe.</summary>
internal sealed class StepList(Action<Component> step)
{
    private readonly List<Bucket> _buckets = [];
    private int _running;

    public void Add(Component component) => BucketOf(component.Kind.Order).Members.Add(component);

    public void Remove(Component component)
    {
        var bucket = BucketOf(component.Kind.Order);
        var place = bucket.Members.LastIndexOf(component);
        if (place < 0)
            return;

        bucket.Members[place] = null;
        bucket.HasGaps = true;
    }

    /// <summary>Steps everything that was live when the pass began.</summary>
    public void Run(long pass)
    {
        for (_running = 0; _running < _buckets.Count; _running++)
        {
            var bucket = _buckets[_running];
            if (bucket.HasGaps)
            {
                bucket.Members.RemoveAll(static member => member is null);
                bucket.HasGaps = false;
            }

            var i = 0;
            var count = bucket.Members.Count;
            while (i < count)
            {
                try
                {
                    for (; i < count; i++)
                        if (bucket.Members[i] is { } member && member.LiveSince != pass && member.Started)
                            step(member);
                }
                catch (Exception exception)
                {
                    Reports.Error($"{bucket.Members[i]} failed in its step.", exception);
                    i++;
                }
            }
        }
    }

    private Bucket BucketOf(int order)
    {
        var i = 0;
        for (; i < _buckets.Count && _buckets[i].Order <= order; i++)
            if (_buckets[i].Order == order)
                return _buckets[i];

        var bucket = new Bucket(order);
        _buckets.Insert(i, bucket);
        if (i <= _running)
            _running++; // the pass under way goes on with the bucket it is in
        return bucket;
    }

    private sealed class Bucket(int order)
    {
        public readonly List<Component?> Members = [];
        public bool HasGaps;

        public int Order => order;
    }
}
