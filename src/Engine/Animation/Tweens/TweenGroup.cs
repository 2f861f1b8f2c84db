/*
 * Plays member tweens on one shared clock. The base class turns time into a pass and a progress,
 * Move turns those into seconds within the pass, and MoveTo seeks each member to its own part of
 * them. Start times and total length are measured when the group begins, so later changes to a
 * member's delay or length don't shift the others. Finished members stay listed for further passes
 * until Clear lets them go.
 */
using System.Runtime.InteropServices;

namespace Keepfall.Engine;

/// <summary>Tweens that play one after another or together, as one tween with passes of its own.</summary>
sealed class TweenGroup : TweenJob
{
    struct Member(TweenJob job)
    {
        public readonly TweenJob Job = job;
        public double Start;
        public bool Over;
    }

    readonly List<Member> members = [];
    bool inOrder;
    /// <summary>
    /// Seconds into the pass that the members were last moved to; a smaller target in MoveTo means
    /// playing backwards.
    /// </summary>
    double at;
    int pass;

    public override bool Bound => members.Exists(static m => m.Job.Bound);

    /// <summary>The group ends when all its targets are destroyed; until then it plays on with the rest.</summary>
    public override bool TargetGone => Bound && members.TrueForAll(static m => !m.Job.Bound || m.Job.TargetGone);

    public static TweenGroup Make(bool inOrder, ReadOnlySpan<Tween> tweens)
    {
        var group = Spare<TweenGroup>.Take();
        group.Prepare(0, null);
        // Prepare leaves Unset, which eases as QuadOut and would bend the members' time.
        group.Ease = Ease.Linear;
        group.inOrder = inOrder;
        foreach (var tween in tweens)
        {
            if (tween.Job is not { } job) continue;
            job.Join(group);
            group.members.Add(new(job));
        }
        return group;
    }

    public override void Rewind(bool keepValue)
    {
        // Last to first, so that where members share a value, the earliest one's start value is
        // written last and stays.
        for (var i = members.Count - 1; i >= 0; i--) members[i].Job.Rewind(keepValue);
        StartAgain();
        base.Rewind(keepValue: true);
    }

    /// <summary>Computes the members' start times and the total length. Endless members are cut to one pass.</summary>
    public void Measure()
    {
        var end = 0d;
        foreach (ref var member in CollectionsMarshal.AsSpan(members))
        {
            // In order, members of 1 s and 0.5 s start at 0 and 1, which makes 1.5 s; together
            // both start at 0, which makes 1 s.
            member.Start = inOrder ? end : 0;
            if (member.Job is TweenGroup inner) inner.Measure();
            if (member.Job.Passes < 0) member.Job.Passes = 1;
            end = Math.Max(end, member.Start + member.Job.Length);
        }
        Seconds = (float)end;
    }

    protected override void ReadStart() => Measure();

    protected override void Move(int newPass, float way, bool forward)
    {
        // Plays out passes that a long frame skips, so that their members still reach the end.
        for (; pass < newPass; pass++)
        {
            var back = Loop == LoopKind.Yoyo && (pass & 1) == 1;
            MoveTo(back ? 0 : Seconds);
            if (Loop == LoopKind.Yoyo) continue;
            for (var i = members.Count - 1; i >= 0; i--) members[i].Job.Rewind(keepValue: Loop == LoopKind.Onward);
            // StartAgain zeroes the pass, which would make this loop begin anew.
            var reached = pass;
            StartAgain();
            pass = reached;
        }
        pass = newPass;
        MoveTo((double)way * Seconds);
    }

    protected override void Clear(bool silently)
    {
        foreach (var member in members) member.Job.LeaveGroup(silently);
        members.Clear();
        StartAgain();
    }

    protected override void Recycle() => Spare<TweenGroup>.Put(this);

    void StartAgain()
    {
        at = 0;
        pass = 0;
        foreach (ref var member in CollectionsMarshal.AsSpan(members)) member.Over = false;
    }

    void MoveTo(double to)
    {
        // A callback may stop the whole group, which empties the list.
        if (to >= at)
            for (var i = 0; i < members.Count; i++)
            {
                var (job, start, over) = (members[i].Job, members[i].Start, members[i].Over);
                if (over || to < start - Rounding) continue;
                over = job.Ended || job.Seek(Math.Max(0, to - start));
                if (i < members.Count) CollectionsMarshal.AsSpan(members)[i].Over = over;
            }
        else
            for (var i = members.Count - 1; i >= 0; i--)
            {
                var (job, start) = (members[i].Job, members[i].Start);
                // Going from 1.5 back to 0.5 over two 1 s members in order, the second is sought
                // to 0, then the first to 0.5.
                if (job.Ended || at < start || to - start >= job.Length) continue;
                job.Seek(Math.Max(0, to - start));
                if (i < members.Count) CollectionsMarshal.AsSpan(members)[i].Over = false;
            }
        at = to;
    }
}
