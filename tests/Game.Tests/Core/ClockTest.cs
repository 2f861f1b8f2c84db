using System.Collections;

namespace Keepfall.Game.Tests;

/// <summary>Base of tests that need the fight clock: it runs, and so far has taken no step.</summary>
public abstract class ClockTest : WorldTest
{
    protected sealed class Owner : Component, IQelPauseRoutine
    {
        public event QelEvent? OnPauseRoutine;

        public bool PauseRoutine
        {
            get;
            set
            {
                field = value;
                if (value) OnPauseRoutine?.Invoke();
            }
        }
    }

    protected QelFixedUpdateManager Clock { get; }

    protected int Steps { get; private set; }

    protected ClockTest()
    {
        Clock = new SceneObject("clock").Add<QelFixedUpdateManager>();
        Clock.MyStart();
        QelFixedUpdateManager.OnMyLaterUpdate += () => Steps++;
    }

    protected static Owner NewOwner(string name = "owner") => new SceneObject(name).Add<Owner>();

    protected void Step(int count = 1)
    {
        for (var i = 0; i < count; i++) Clock.MyFixedUpdate();
    }

    /// <summary>Yields what it is given, one after another, and notes the step in which each one is over.</summary>
    protected IEnumerator Notes(List<int> steps, params object?[] waits)
    {
        foreach (var wait in waits)
        {
            yield return wait;
            steps.Add(Steps + 1);
        }
    }
}
