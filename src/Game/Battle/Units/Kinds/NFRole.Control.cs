using System.Numerics;

namespace Keepfall.Game;

/// <summary>How a hero is led, by his player or by the computer.</summary>
public partial class NFRole
{
    /// <summary>The skill of his normal attack.</summary>
    [RunTime] public int attackSkillId;

    /// <summary>He goes to one side (-1 or 1) or stops (0).</summary>
    public event QelEvent<int>? OnMove;

    public event QelEvent? OnJump;

    /// <summary>His player has touched the fight.</summary>
    public event QelEvent<NFClickScreenEvent>? OnClickScreen;

    /// <summary>His player aims one of his skills; 0 stands for the normal attack.</summary>
    public event QelEvent<NFSetTargetEvent>? _onSetTarget;

    bool CanMove => !GetStatusP<bool>(StatusType.ISRESURRECT) && !PauseRoutine;

    public void Move(int moveType)
    {
        if (CanMove) OnMove?.Invoke(moveType);
    }

    public void Jump()
    {
        if (CanMove) OnJump?.Invoke();
    }

    public void ClickScreen(Vector3 fightPoint, bool selfClick) => OnClickScreen?.Invoke(NFClickScreenEvent.Create(this, fightPoint.XY(), selfClick));

    public void SetTarget(int skillId, Vector3 fightPoint) =>
        _onSetTarget?.Invoke(NFSetTargetEvent.Create(skillId == attackSkillId ? 0 : skillId, this, fightPoint.XY()));

    /// <summary>Where his attacks leave.</summary>
    /// <param name="useSpecial">Below 0 the middle of his body.</param>
    public Vector3 GetAtkPos(int useSpecial) => useSpecial < 0 ? posInfos.heartPosition : posInfos.attPos;
}
