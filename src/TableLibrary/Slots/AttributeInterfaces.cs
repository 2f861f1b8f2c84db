/*
 * The interfaces serve as keys: one of them together with a value type names a slot, as in
 * GetData<IOnOff, OnOffData>. IDataAbleStatus looks up the Slot attribute with that value type to
 * learn whether general operations may read or write it, and allows both when none is declared.
 */
namespace DOzazuDezuded;

// A row an attribute: what its holders keep, and what it asks of them.

[Slot<int>] public interface IID;
[Slot<ItemTypeEnum>] public interface IItemType { ItemTypeEnum? ItemType { get; set; } }
/// <summary>
/// CanSet = false binds the SType slot alone; the SHashtable slot beside it stays writable.
/// </summary>
[Slot<SType>(CanSet = false), Slot<SHashtable>] public interface IFinalType;
[Slot<string>] public interface IItemMsg;
[Slot<Size>] public interface IItemSize;
[Slot<bool>] public interface ICanDamage;
[Slot<Vector>] public interface IItemPoint;
[Slot<float>] public interface IMass;
[Slot<bool>] public interface ICanCollide { void Collide(CollideEvent collision); }
[Slot<string>] public interface ITemplateID;
[Slot<bool>] public interface IInteraction { void Interaction(InteractionEvent interaction); }
[Slot<float>] public interface IHP;
[Slot<Vector>] public interface ISpeed;
/// <summary>
/// Two slots under one key, told apart by their value types.
/// </summary>
[Slot<float>, Slot<RichArray<SkillBaseData>>] public interface IAttack;
[Slot<NonSingle>(CanGet = false)] public interface IUpdate { void Update(object sender, NonSingle delta); }
[Slot<RichArray<StatusData>>, Slot<NonSingle>(CanGet = false)] public interface IStatus;
[Slot<RichArray<BaseAwardData>>] public interface IAwards;
[Slot<AIActionData>] public interface IAIAction;
[Slot<bool>] public interface ICanImpede;
[Slot<bool>] public interface IHidden;
[Slot<OnOffData>] public interface IOnOff;
[Slot<SDict<string, Table>>] public interface IDataTable;
[Slot<RichMap<TaskNode>>] public interface ITask;
[Slot<bool>] public interface ICanFall;
[Slot<float>] public interface IGravity;
