namespace Keepfall.ContentBuilder;

/// <summary>A rule for the configuration tables. Each is a class of its own, listed in <see cref="TableImporter"/>; it notes mistakes at the rows.</summary>
public interface ITableRule
{
    void Check(TableSet tables);
}
