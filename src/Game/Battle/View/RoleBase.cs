using System.Collections;

namespace Keepfall.Game;

/// <summary>How a role is seen. Its logic says what it does; the view turns that into movement.</summary>
public abstract class RoleBase : QelComponent
{
    public enum MoveStateType
    {
        None,
        Up,
        Down,
        Back,
        Forward,
    }

    QelRoutine? myTask;

    /// <summary>Off, it doesn't follow the role's movements by itself.</summary>
    public bool autoUpdate = true;

    [RunTime] public NFRole role = null!;

    /// <summary>How the role moves.</summary>
    [RunTime] public NFTransform roleTrans = null!;

    [RunTime] public MoveStateType moveStateType;

    /// <summary>How fast everything about it moves.</summary>
    [RunTime] public virtual float TimeScale { get; set; } = 1;

    public virtual void Init(NFRole role)
    {
        this.role = role;
        roleTrans = role.Get<NFTransform>()!;
        foreach (var visual in Object.FindAllBelow<Visual>())
            if (visual.Enabled) visual.Order = 0;
    }

    public virtual void MyStart() { }

    /// <summary>Every step of the fight.</summary>
    protected virtual void MyFixedUpdate() { }

    /// <param name="angle">Up or down from straight ahead.</param>
    public virtual void Attack(string action, float angle, float playSpeed) { }

    /// <summary>Looks where the next attack goes.</summary>
    public virtual void PerAttack(float angle) { }

    /// <param name="back">1 an ordinary hit, 2 one that breaks armour.</param>
    public virtual void SetHurt(int back) { }

    public virtual void PlayUseSkill() { }

    public virtual void PlayFell() { }

    public virtual void PlayVertigo() { }

    public virtual void StopVertigo() { }

    /// <param name="index">Which of its deaths; -1 any.</param>
    public virtual void PlayDeath(int index) { }

    public virtual void StopDeath() { }

    public virtual void StartStandby(string anim) { }

    public virtual void StopStandby() { }

    protected override void OnEnable()
    {
        if (QelFixedUpdateManager.current is not { } clock) return;
        clock.StopTask(myTask);
        myTask = this.StartQelTask(MyFixedTask());
    }

    IEnumerator MyFixedTask()
    {
        while (true)
        {
            yield return null;
            MyFixedUpdate();
        }
    }
}
