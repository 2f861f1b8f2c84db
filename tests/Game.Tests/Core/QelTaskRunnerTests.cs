/*
 * Checks QelTaskRunner both as a helper for worker threads and as a loop that runs queued tasks.
 * The first two tests start workers and wait for requests; the last one steps a runner by hand.
 */
using System.Collections;

namespace Keepfall.Game.Tests;

public class QelTaskRunnerTests : ClockTest
{
    [Fact]
    public async Task A_failed_worker_is_never_silent()
    {
        Assert.Equal(5, await QelTaskRunner.StartThread(() => 5));
        await Assert.ThrowsAsync<InvalidOperationException>(() => QelTaskRunner.StartThread(() => throw new InvalidOperationException("broken worker")));
        // The error can arrive after the exception has reached the caller, hence the wait. It must
        // be reported exactly once, although the caller caught it too.
        Until(() => Errors.Count > 0, "the error");
        Assert.Contains("broken worker", Assert.Single(Errors));
    }

    [Fact]
    public async Task A_request_can_be_waited_for_before_and_after_it_completes()
    {
        var request = new QelRequest("load");
        var early = QelTaskRunner.TaskWaitQelRequest(request);
        // Holds a worker thread until the request completes. Completing must therefore come before
        // both awaits, or the test would never end.
        var blocked = QelTaskRunner.StartThread(() => QelTaskRunner.WaitQelRequestAction(request));
        Assert.False(early.IsCompleted);
        request.Complate(0, null);
        await early;
        await blocked;
        // A wait that begins after completion must return as well, not hang for a signal already
        // given.
        await QelTaskRunner.TaskWaitQelRequest(request);
    }

    [Fact]
    public void The_own_loop_passes_over_what_was_stopped_and_keeps_order()
    {
        using var runner = new QelTaskRunner();
        List<string> turns = [];
        QelTask first = NewTask("a"), second = NewTask("b");
        // Stopped before it is queued, so "a" must never get a turn.
        first.needStop = true;
        runner.addQueue.Enqueue(first);
        runner.addQueue.Enqueue(second);
        runner.addQueue.Enqueue(NewTask("c"));
        // Each call gives both remaining tasks one turn, in the order in which they were queued.
        runner.MyFixedUpdate();
        runner.MyFixedUpdate();
        Assert.Equal(["b", "c", "b", "c"], turns);

        QelTask NewTask(string name)
        {
            var task = new QelTask();
            task.Init(Body(name), name);
            return task;
        }

        IEnumerator Body(string name)
        {
            // The body never ends by itself, so a task missing from turns was passed over, not
            // finished.
            while (true)
            {
                turns.Add(name);
                yield return null;
            }
        }
    }
}
