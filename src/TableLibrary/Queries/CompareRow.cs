/*
 * Lets a condition written as plain C# test one row at a time. Table's enumerator takes a cursor
 * through At, the indexer picks a column, and an operator compares that cell. ToRows then calls
 * GetRow, which hands out the row and puts the cursor in a shared queue for the next walk.
 */
namespace DOzazuDezuded;

public sealed partial class Table
{
    /// <summary>
    /// Points at a row while a table is walked: <c>table.Where(row => row["Key"] > 3).ToRows()</c>. Cursors are used again, so callers keep the rows.
    /// </summary>
    public sealed class CompareRow : IEquatable<CompareRow>
    {
        static readonly Queue<CompareRow> Queue = [];

        Row? row;
        Column? column;

        CompareRow()
        {
        }

        /// <summary>Picks the column that is compared next.</summary>
        public CompareRow this[string columnName]
        {
            get
            {
                // An unknown name leaves no column, so every operator but != then gives false.
                column = row!.Table.GetColumn(columnName);
                return this;
            }
        }

        Element? Picked => row is not null && column is not null ? row[column] : null;

        /// <summary>
        /// Types must match too: a short cell of 3 isn't == 3, though it is &gt;= 3. An empty cell
        /// equals null.
        /// </summary>
        public static bool operator ==(CompareRow cursor, object? value) => cursor.Picked is { } element && Equals(value, element.Value);
        public static bool operator !=(CompareRow cursor, object? value) => !(cursor == value);
        public static bool operator &(CompareRow cursor, string text) => cursor.Picked is { } element && ExpressionTools.Holds(element, text);
        public static bool operator >(CompareRow cursor, float value) => cursor.Number > value;
        public static bool operator >=(CompareRow cursor, float value) => cursor.Number >= value;
        public static bool operator <(CompareRow cursor, float value) => cursor.Number < value;
        public static bool operator <=(CompareRow cursor, float value) => cursor.Number <= value;

        /// <summary>
        /// Null for text or an empty cell, which makes all four orderings false.
        /// </summary>
        float? Number => Picked is { } element ? ExpressionTools.NumberIn(element) : null;

        /// <summary>A cell's value, to sort by.</summary>
        public object? Order(string columnName) => row![columnName].Value;

        /// <returns>The default if the cell holds no T.</returns>
        public T? Order<T>(string columnName) => Order(columnName) is T value ? value : default;

        /// <summary>
        /// Tests with "is not null", since == on a cursor compares the cell's value.
        /// </summary>
        public bool Equals(CompareRow? other) => other is not null && row == other.row && column == other.column;

        public override bool Equals(object? other) => Equals(other as CompareRow);

        public override int GetHashCode() => HashCode.Combine(row, column);

        internal static CompareRow At(Row row)
        {
            var cursor = Queue.TryDequeue(out var free) ? free : new();
            cursor.row = row;
            return cursor;
        }

        /// <summary>Gives the cursor back.</summary>
        internal Row GetRow()
        {
            // Taken out before the fields are cleared; once queued, this cursor may soon point at
            // another row.
            var held = row!;
            (row, column) = (null, null);
            Queue.Enqueue(this);
            return held;
        }
    }
}
