namespace Keepfall.Game;

/// <summary>Classes that trees may name though nobody has written them yet. Once they are all there, this one can go.</summary>
public static class ClassesToCome
{
    /// <summary>
    /// The raw string drops the indentation of its closing quotes, so the split sees only the names
    /// and what separates them. Keep exactly one space or line feed between names: empty pieces
    /// aren't removed, so two spaces in a row would add "" as a name. Repeated names collapse in
    /// the set.
    /// </summary>
    public static readonly HashSet<string> Names = [.. """
        NFA_ActionFindFlag NFA_AddBuffElementToStateManager NFA_AddBuffStatus NFA_AddComponentToUnit NFA_AddEnergy NFA_AddHp
        NFA_BoomHarm NFA_BuffCurveControl NFA_ChangeEffectScale NFA_ChangeType NFA_ChangeUnitHpValue
        NFA_ChangeUnitTeam NFA_ClampValue NFA_ClearAnimLayer NFA_ClearLineRenderer NFA_CloseCollider
        NFA_CollideHarm NFA_CollidePenetration NFA_CopyData NFA_CreatFixedList NFA_CreatOffsetList NFA_CreatRandomList NFA_CreatRandomNum NFA_CreatRandomPos
        NFA_CreatRandomPosList NFA_CreatUnitAtPos NFA_CreateUnitAddTo NFA_CreateUnitReplaceTrans NFA_Debug NFA_DeleteEffect NFA_DestroyUnit NFA_DetectingUnit
        NFA_FlashWhite NFA_FloatCalculation NFA_For NFA_GetBelowStageAndPos NFA_GetBuff NFA_GetChildUnitList NFA_GetClientTeamType
        NFA_GetCountFromList NFA_GetEffect NFA_GetEffect2 NFA_GetFollowMouseClickPos NFA_GetGameTime NFA_GetHPState NFA_GetParentUnit
        NFA_GetPosVertical NFA_GetRandomCirclePosList NFA_GetScalar NFA_GetTargetUnitPData NFA_GetUnitColliderSize NFA_GetUnitComponent
        NFA_GetUnitCreate NFA_GetUnitDirection NFA_GetUnitHeartPos NFA_GetUnitId NFA_GetUnitInfoData NFA_GetUnitLength NFA_GetUnitList NFA_GetUnitListWithDis
        NFA_GetUnitPos NFA_GetUnitSkillInfo NFA_GetUnitSpeed NFA_GetUnitTeamType NFA_GetUnitTopPos NFA_GetUnitTowards NFA_GetUnitTransPosState
        NFA_GetValueFromFloatList NFA_GetValueFromlist NFA_GetVector3Angle NFA_Harm NFA_IgnoreArrowCollide NFA_IgnoreCollide NFA_IgnoreRoleCollider
        NFA_IntCalculation NFA_LockHP NFA_MathfTool NFA_NoticeEvent NFA_NoticeToTreeEvent
        NFA_OpenCollider NFA_OpenRoleCollider NFA_OperationAddColorControl NFA_OperationArrowState
        NFA_OperationCameraShake NFA_OperationData NFA_OperationDic NFA_OperationEnergy NFA_OperationList NFA_OperationMaxEnergy
        NFA_OperationNCastle NFA_OperationRandomSeed NFA_OperationRangeInt NFA_OperationSkillInfo NFA_OperationTag NFA_PlayAnim
        NFA_PlayAnimSequence NFA_PlaySound NFA_RandomValue NFA_ReflectResource NFA_RegistEffect NFA_RemoveBuffStatus NFA_ReplaceHPUI NFA_ResetColliderPools
        NFA_RoleGhost NFA_RoleSkillState NFA_SendMessageToSceneObject NFA_SetBool NFA_SetBuffStatus
        NFA_SetTargetUnit NFA_SetTargetUnitPData
        NFA_SetUnitSyncState
        NFA_Shoot NFA_Shoots NFA_ShowWire NFA_SimpleShoot
        """.Split(' ', '\n')];

    /// <summary>What takes the place of such a node, so that its unit can start; null for any other name.</summary>
    // PENDING(nodes): goes with this class, and with its call in QelCreater.CreateAction.
    public static NFAction? StandIn(string? className) => className is not null && Names.Contains(className) && DataTypes.Named(className) is null ? new Unwritten() : null;

    /// <summary>It never ends: its tree stays here.</summary>
    [Placeholder("action nodes")]
    sealed class Unwritten : NFActionParam
    {
        /// <summary>
        /// Runs at each start of the node, so a node that its tree enters repeatedly logs every
        /// time.
        /// </summary>
        public override void MyStart(object? arg)
        {
            base.MyStart(arg);
            // One class stands in for all the listed names, so the name comes from the definition,
            // not from the object's type. Without a definition the name is left blank, whereas
            // unit and tree must be set by now.
            Log.Info($"{unit.templateId}, tree {tree.name}: {info?.className} isn't written yet");
        }
    }
}
